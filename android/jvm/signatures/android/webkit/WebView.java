package android.webkit;
public class WebView extends android.widget.AbsoluteLayout implements android.view.ViewGroup.OnHierarchyChangeListener, android.view.ViewTreeObserver.OnGlobalFocusChangeListener {
public WebView(android.content.Context p0) { super((android.content.Context) null); }
public WebView(android.content.Context p0, android.util.AttributeSet p1) { super((android.content.Context) null); }
public WebView(android.content.Context p0, android.util.AttributeSet p1, int p2) { super((android.content.Context) null); }
public WebView(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) { super((android.content.Context) null); }
public WebView(android.content.Context p0, android.util.AttributeSet p1, int p2, boolean p3) { super((android.content.Context) null); }
public void addJavascriptInterface(Object p0, String p1) {}
public void clearCache(boolean p0) {}
public void clearSslPreferences() {}
public android.webkit.WebBackForwardList copyBackForwardList() { return null; }
public void destroy() {}
public void evaluateJavascript(String p0, android.webkit.ValueCallback<java.lang.String> p1) {}
public android.net.http.SslCertificate getCertificate() { return null; }
public static android.content.pm.PackageInfo getCurrentWebViewPackage() { return null; }
public android.graphics.Bitmap getFavicon() { return null; }
public String getOriginalUrl() { return null; }
public int getProgress() { return 0; }
public android.webkit.WebSettings getSettings() { return null; }
public String getTitle() { return null; }
public String getUrl() { return null; }
public android.webkit.WebViewClient getWebViewClient() { return null; }
public void goBack() {}
public void goBackOrForward(int p0) {}
public void loadDataWithBaseURL(String p0, String p1, String p2, String p3, String p4) {}
public void loadUrl(String p0, java.util.Map<java.lang.String,java.lang.String> p1) {}
public void loadUrl(String p0) {}
public void onChildViewAdded(android.view.View p0, android.view.View p1) {}
public void onChildViewRemoved(android.view.View p0, android.view.View p1) {}
public void onGlobalFocusChanged(android.view.View p0, android.view.View p1) {}
public void onPause() {}
public void onResume() {}
public void postUrl(String p0, byte[] p1) {}
public void reload() {}
public android.webkit.WebBackForwardList restoreState(android.os.Bundle p0) { return null; }
public android.webkit.WebBackForwardList saveState(android.os.Bundle p0) { return null; }
public void setDownloadListener(android.webkit.DownloadListener p0) {}
public void setWebChromeClient(android.webkit.WebChromeClient p0) {}
public static void setWebContentsDebuggingEnabled(boolean p0) {}
public void setWebViewClient(android.webkit.WebViewClient p0) {}
public void stopLoading() {}
}
