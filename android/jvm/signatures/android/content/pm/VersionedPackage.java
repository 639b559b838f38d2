package android.content.pm;
public final class VersionedPackage implements android.os.Parcelable {
public VersionedPackage(String p0, int p1) {  }
public VersionedPackage(String p0, long p1) {  }
public int describeContents() { return 0; }
public long getLongVersionCode() { return 0; }
public String getPackageName() { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
