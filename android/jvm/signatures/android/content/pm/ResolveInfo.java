package android.content.pm;
public class ResolveInfo implements android.os.Parcelable {
public ResolveInfo() {  }
public ResolveInfo(android.content.pm.ResolveInfo p0) {  }
public int describeContents() { return 0; }
public CharSequence loadLabel(android.content.pm.PackageManager p0) { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public int icon;
public int match;
public android.content.pm.ServiceInfo serviceInfo;
}
