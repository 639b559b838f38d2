package androidx.browser.customtabs;
public final class CustomTabsIntent {
CustomTabsIntent() {  }
public static final int SHARE_STATE_ON = (int) 1;
public android.content.Intent intent;
public void launchUrl(android.content.Context p0, android.net.Uri p1) {}
public static final class Builder {
public Builder() {  }
public CustomTabsIntent build() { return null; }
public CustomTabsIntent.Builder setDefaultColorSchemeParams(CustomTabColorSchemeParams p0) { return null; }
public CustomTabsIntent.Builder setShareState(int p0) { return null; }
public CustomTabsIntent.Builder setShowTitle(boolean p0) { return null; }
public CustomTabsIntent.Builder setUrlBarHidingEnabled(boolean p0) { return null; }
}
}
