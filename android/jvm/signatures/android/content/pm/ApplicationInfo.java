package android.content.pm;
public class ApplicationInfo extends android.content.pm.PackageItemInfo implements android.os.Parcelable {
public ApplicationInfo() {  }
public ApplicationInfo(android.content.pm.ApplicationInfo p0) {  }
public int describeContents() { return 0; }
public static final int FLAG_DEBUGGABLE = (int) 2;
public static final int FLAG_SYSTEM = (int) 1;
public String className;
public boolean enabled;
public int flags;
public String permission;
public int theme;
}
