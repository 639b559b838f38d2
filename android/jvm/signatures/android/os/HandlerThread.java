package android.os;
public class HandlerThread extends java.lang.Thread {
public HandlerThread(String p0) {  }
public HandlerThread(String p0, int p1) {  }
public android.os.Looper getLooper() { return null; }
public boolean quitSafely() { return false; }
}
