package android.os;
public final class Parcel {
Parcel() {  }
public static android.os.Parcel obtain() { return null; }
public void recycle() {}
}
