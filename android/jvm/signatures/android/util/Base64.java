package android.util;
public class Base64 {
Base64() {  }
public static byte[] decode(String p0, int p1) { return null; }
public static byte[] decode(byte[] p0, int p1) { return null; }
public static byte[] decode(byte[] p0, int p1, int p2, int p3) { return null; }
public static byte[] encode(byte[] p0, int p1) { return null; }
public static byte[] encode(byte[] p0, int p1, int p2, int p3) { return null; }
public static String encodeToString(byte[] p0, int p1) { return null; }
public static String encodeToString(byte[] p0, int p1, int p2, int p3) { return null; }
public static final int DEFAULT = (int) 0;
public static final int NO_WRAP = (int) 2;
}
