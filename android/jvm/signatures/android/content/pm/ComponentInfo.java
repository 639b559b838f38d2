package android.content.pm;
public class ComponentInfo extends android.content.pm.PackageItemInfo {
public ComponentInfo() {  }
public ComponentInfo(android.content.pm.ComponentInfo p0) {  }
protected ComponentInfo(android.os.Parcel p0) {  }
public boolean isEnabled() { return false; }
public boolean enabled;
}
