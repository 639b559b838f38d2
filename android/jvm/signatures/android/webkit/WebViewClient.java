package android.webkit;
public class WebViewClient {
public WebViewClient() {  }
public void doUpdateVisitedHistory(android.webkit.WebView p0, String p1, boolean p2) {}
public void onFormResubmission(android.webkit.WebView p0, android.os.Message p1, android.os.Message p2) {}
public void onPageCommitVisible(android.webkit.WebView p0, String p1) {}
public void onPageFinished(android.webkit.WebView p0, String p1) {}
public void onPageStarted(android.webkit.WebView p0, String p1, android.graphics.Bitmap p2) {}
public void onReceivedError(android.webkit.WebView p0, int p1, String p2, String p3) {}
public void onReceivedError(android.webkit.WebView p0, android.webkit.WebResourceRequest p1, android.webkit.WebResourceError p2) {}
public void onReceivedHttpAuthRequest(android.webkit.WebView p0, android.webkit.HttpAuthHandler p1, String p2, String p3) {}
public void onReceivedHttpError(android.webkit.WebView p0, android.webkit.WebResourceRequest p1, android.webkit.WebResourceResponse p2) {}
public void onReceivedSslError(android.webkit.WebView p0, android.webkit.SslErrorHandler p1, android.net.http.SslError p2) {}
public boolean onRenderProcessGone(android.webkit.WebView p0, android.webkit.RenderProcessGoneDetail p1) { return false; }
public android.webkit.WebResourceResponse shouldInterceptRequest(android.webkit.WebView p0, String p1) { return null; }
public android.webkit.WebResourceResponse shouldInterceptRequest(android.webkit.WebView p0, android.webkit.WebResourceRequest p1) { return null; }
public boolean shouldOverrideUrlLoading(android.webkit.WebView p0, String p1) { return false; }
public boolean shouldOverrideUrlLoading(android.webkit.WebView p0, android.webkit.WebResourceRequest p1) { return false; }
public static final int ERROR_HOST_LOOKUP = (int) -2;
}
