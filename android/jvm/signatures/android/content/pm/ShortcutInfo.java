package android.content.pm;
public final class ShortcutInfo implements android.os.Parcelable {
ShortcutInfo() {  }
public int describeContents() { return 0; }
public android.content.ComponentName getActivity() { return null; }
public String getId() { return null; }
public android.content.Intent getIntent() { return null; }
public boolean isEnabled() { return false; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static class Builder {
public Builder(android.content.Context p0, String p1) {  }
public android.content.pm.ShortcutInfo build() { return null; }
public android.content.pm.ShortcutInfo.Builder setIcon(android.graphics.drawable.Icon p0) { return null; }
public android.content.pm.ShortcutInfo.Builder setIntent(android.content.Intent p0) { return null; }
public android.content.pm.ShortcutInfo.Builder setRank(int p0) { return null; }
public android.content.pm.ShortcutInfo.Builder setShortLabel(CharSequence p0) { return null; }
}
}
