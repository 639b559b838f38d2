package android.content.pm;
public class PackageItemInfo {
public PackageItemInfo() {  }
public PackageItemInfo(android.content.pm.PackageItemInfo p0) {  }
protected PackageItemInfo(android.os.Parcel p0) {  }
public CharSequence loadLabel(android.content.pm.PackageManager p0) { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public int icon;
public String name;
public String packageName;
}
