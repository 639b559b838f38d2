package android.util;
public final class Log {
Log() {  }
public static int d(String p0, String p1) { return 0; }
public static int d(String p0, String p1, Throwable p2) { return 0; }
public static int e(String p0, String p1) { return 0; }
public static int e(String p0, String p1, Throwable p2) { return 0; }
public static int i(String p0, String p1) { return 0; }
public static int i(String p0, String p1, Throwable p2) { return 0; }
public static int println(int p0, String p1, String p2) { return 0; }
public static int v(String p0, String p1) { return 0; }
public static int v(String p0, String p1, Throwable p2) { return 0; }
public static int w(String p0, String p1) { return 0; }
public static int w(String p0, String p1, Throwable p2) { return 0; }
public static int w(String p0, Throwable p1) { return 0; }
public static final int DEBUG = (int) 3;
public static final int ERROR = (int) 6;
}
