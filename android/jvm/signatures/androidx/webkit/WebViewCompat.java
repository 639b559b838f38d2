package androidx.webkit;
public class WebViewCompat {
WebViewCompat() {  }
public static ScriptHandler addDocumentStartJavaScript(android.webkit.WebView p0, String p1, java.util.Set<String> p2) { return null; }
public static void addWebMessageListener(android.webkit.WebView p0, String p1, java.util.Set<String> p2, WebViewCompat.WebMessageListener p3) {}
public static android.content.pm.PackageInfo getCurrentWebViewPackage(android.content.Context p0) { return null; }
public static interface WebMessageListener {
public void onPostMessage(android.webkit.WebView p0, WebMessageCompat p1, android.net.Uri p2, boolean p3, JavaScriptReplyProxy p4);
}
}
