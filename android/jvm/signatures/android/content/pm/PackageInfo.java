package android.content.pm;
public class PackageInfo implements android.os.Parcelable {
public PackageInfo() {  }
public int describeContents() { return 0; }
public long getLongVersionCode() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public String packageName;
public String[] requestedPermissions;
public int versionCode;
public String versionName;
}
