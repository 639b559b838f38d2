package android.os;
public class Handler {
public Handler() {  }
public Handler(android.os.Handler.Callback p0) {  }
public Handler(android.os.Looper p0) {  }
public Handler(android.os.Looper p0, android.os.Handler.Callback p1) {  }
public final android.os.Looper getLooper() { return null; }
public void handleMessage(android.os.Message p0) {}
public final boolean post(Runnable p0) { return false; }
public final boolean postDelayed(Runnable p0, long p1) { return false; }
public final boolean postDelayed(Runnable p0, Object p1, long p2) { return false; }
public final void removeCallbacksAndMessages(Object p0) {}
public static interface Callback {
public boolean handleMessage(android.os.Message p0);
}
}
