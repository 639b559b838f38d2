package android.os;
public final class SystemClock {
SystemClock() {  }
public static void sleep(long p0) {}
}
