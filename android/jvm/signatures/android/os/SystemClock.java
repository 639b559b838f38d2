package android.os;
public final class SystemClock {
SystemClock() {  }
public static void sleep(long p0) {}
public static long uptimeMillis() { return 0; }
}
