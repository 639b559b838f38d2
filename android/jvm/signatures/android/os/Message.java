package android.os;
public final class Message implements android.os.Parcelable {
public Message() {  }
public void copyFrom(android.os.Message p0) {}
public int describeContents() { return 0; }
public android.os.Bundle getData() { return null; }
public static android.os.Message obtain() { return null; }
public static android.os.Message obtain(android.os.Message p0) { return null; }
public static android.os.Message obtain(android.os.Handler p0) { return null; }
public static android.os.Message obtain(android.os.Handler p0, Runnable p1) { return null; }
public static android.os.Message obtain(android.os.Handler p0, int p1) { return null; }
public static android.os.Message obtain(android.os.Handler p0, int p1, Object p2) { return null; }
public static android.os.Message obtain(android.os.Handler p0, int p1, int p2, int p3) { return null; }
public static android.os.Message obtain(android.os.Handler p0, int p1, int p2, int p3, Object p4) { return null; }
public void recycle() {}
public void sendToTarget() {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
public Object obj;
public int what;
}
