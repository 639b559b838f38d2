package androidx.webkit;
public class WebViewFeature {
WebViewFeature() {  }
public static final String DOCUMENT_START_SCRIPT = "DOCUMENT_START_SCRIPT";
public static final String WEB_MESSAGE_LISTENER = "WEB_MESSAGE_LISTENER";
public static boolean isFeatureSupported(String p0) { return false; }
}
