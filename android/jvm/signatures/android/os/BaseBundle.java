package android.os;
public class BaseBundle {
BaseBundle() {  }
public void clear() {}
public boolean containsKey(String p0) { return false; }
public Object get(String p0) { return null; }
public boolean getBoolean(String p0) { return false; }
public boolean getBoolean(String p0, boolean p1) { return false; }
public double getDouble(String p0) { return 0; }
public double getDouble(String p0, double p1) { return 0; }
public int getInt(String p0) { return 0; }
public int getInt(String p0, int p1) { return 0; }
public long getLong(String p0) { return 0; }
public long getLong(String p0, long p1) { return 0; }
public String getString(String p0) { return null; }
public String getString(String p0, String p1) { return null; }
public boolean isEmpty() { return false; }
public java.util.Set<java.lang.String> keySet() { return null; }
public void putBoolean(String p0, boolean p1) {}
public void putInt(String p0, int p1) {}
public void putLong(String p0, long p1) {}
public void putString(String p0, String p1) {}
public void remove(String p0) {}
public int size() { return 0; }
}
