package android.webkit;
public class HttpAuthHandler extends android.os.Handler {
HttpAuthHandler() {  }
public void cancel() {}
public void proceed(String p0, String p1) {}
}
