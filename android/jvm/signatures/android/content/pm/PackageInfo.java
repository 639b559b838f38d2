package android.content.pm;
public class PackageInfo implements android.os.Parcelable {
public PackageInfo() {  }
public int describeContents() { return 0; }
public long getLongVersionCode() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public String packageName;
public String[] requestedPermissions;
public android.content.pm.ServiceInfo[] services;
public int versionCode;
public String versionName;
}
