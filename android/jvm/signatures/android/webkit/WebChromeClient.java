package android.webkit;
public class WebChromeClient {
public WebChromeClient() {  }
public void onConsoleMessage(String p0, int p1, String p2) {}
public boolean onConsoleMessage(android.webkit.ConsoleMessage p0) { return false; }
public void onGeolocationPermissionsShowPrompt(String p0, android.webkit.GeolocationPermissions.Callback p1) {}
public void onHideCustomView() {}
public boolean onJsAlert(android.webkit.WebView p0, String p1, String p2, android.webkit.JsResult p3) { return false; }
public boolean onJsConfirm(android.webkit.WebView p0, String p1, String p2, android.webkit.JsResult p3) { return false; }
public boolean onJsPrompt(android.webkit.WebView p0, String p1, String p2, String p3, android.webkit.JsPromptResult p4) { return false; }
public void onPermissionRequest(android.webkit.PermissionRequest p0) {}
public void onProgressChanged(android.webkit.WebView p0, int p1) {}
public void onShowCustomView(android.view.View p0, android.webkit.WebChromeClient.CustomViewCallback p1) {}
public void onShowCustomView(android.view.View p0, int p1, android.webkit.WebChromeClient.CustomViewCallback p2) {}
public boolean onShowFileChooser(android.webkit.WebView p0, android.webkit.ValueCallback<android.net.Uri[]> p1, android.webkit.WebChromeClient.FileChooserParams p2) { return false; }
public static interface CustomViewCallback {
public void onCustomViewHidden();
}
public abstract static class FileChooserParams {
public FileChooserParams() {  }
public abstract android.content.Intent createIntent();
public abstract String[] getAcceptTypes();
public abstract String getFilenameHint();
public abstract int getMode();
public abstract CharSequence getTitle();
public abstract boolean isCaptureEnabled();
public static android.net.Uri[] parseResult(int p0, android.content.Intent p1) { return null; }
public static final int MODE_OPEN_MULTIPLE = (int) 1;
}
}
