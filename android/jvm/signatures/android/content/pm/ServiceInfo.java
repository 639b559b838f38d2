package android.content.pm;
public class ServiceInfo extends android.content.pm.ComponentInfo implements android.os.Parcelable {
public ServiceInfo() {  }
public ServiceInfo(android.content.pm.ServiceInfo p0) {  }
public int describeContents() { return 0; }
public int flags;
public String permission;
}
