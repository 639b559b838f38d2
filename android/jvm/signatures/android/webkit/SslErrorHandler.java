package android.webkit;
public class SslErrorHandler extends android.os.Handler {
SslErrorHandler() {  }
public void cancel() {}
public void proceed() {}
}
