package android.content;
public final class ContentValues implements android.os.Parcelable {
public ContentValues() {  }
public ContentValues(int p0) {  }
public ContentValues(android.content.ContentValues p0) {  }
public void clear() {}
public boolean containsKey(String p0) { return false; }
public int describeContents() { return 0; }
public Object get(String p0) { return null; }
public boolean isEmpty() { return false; }
public java.util.Set<java.lang.String> keySet() { return null; }
public void put(String p0, String p1) {}
public void put(String p0, Byte p1) {}
public void put(String p0, Short p1) {}
public void put(String p0, Integer p1) {}
public void put(String p0, Long p1) {}
public void put(String p0, Float p1) {}
public void put(String p0, Double p1) {}
public void put(String p0, Boolean p1) {}
public void put(String p0, byte[] p1) {}
public void putAll(android.content.ContentValues p0) {}
public void remove(String p0) {}
public int size() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final String TAG = "ContentValues";
}
