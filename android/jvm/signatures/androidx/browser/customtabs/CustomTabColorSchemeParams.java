package androidx.browser.customtabs;
public class CustomTabColorSchemeParams {
CustomTabColorSchemeParams() {  }
public static final class Builder {
public Builder() {  }
public CustomTabColorSchemeParams build() { return null; }
public CustomTabColorSchemeParams.Builder setToolbarColor(int p0) { return null; }
}
}
