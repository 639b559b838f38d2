package android.os;
public final class Bundle extends android.os.BaseBundle implements java.lang.Cloneable, android.os.Parcelable {
public Bundle() {  }
public Bundle(ClassLoader p0) {  }
public Bundle(int p0) {  }
public Bundle(android.os.Bundle p0) {  }
public Object clone() { return null; }
public int describeContents() { return 0; }
public android.os.Bundle getBundle(String p0) { return null; }
public byte[] getByteArray(String p0) { return null; }
public ClassLoader getClassLoader() { return null; }
public float getFloat(String p0) { return 0; }
public float getFloat(String p0, float p1) { return 0; }
public short getShort(String p0) { return 0; }
public short getShort(String p0, short p1) { return 0; }
public void putAll(android.os.Bundle p0) {}
public void putBundle(String p0, android.os.Bundle p1) {}
public void putFloat(String p0, float p1) {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final android.os.Bundle EMPTY = null;
}
