package android.os;
public class Handler {
public Handler() {  }
public Handler(android.os.Handler.Callback p0) {  }
public Handler(android.os.Looper p0) {  }
public Handler(android.os.Looper p0, android.os.Handler.Callback p1) {  }
public final android.os.Looper getLooper() { return null; }
public final boolean post(Runnable p0) { return false; }
public static interface Callback {
}
}
