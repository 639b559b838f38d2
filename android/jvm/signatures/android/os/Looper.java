package android.os;
public final class Looper {
Looper() {  }
public static android.os.Looper getMainLooper() { return null; }
public static void prepare() {}
public void quitSafely() {}
}
