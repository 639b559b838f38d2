package android.webkit;
public abstract class CookieManager {
public CookieManager() {  }
public abstract boolean acceptCookie();
public abstract boolean acceptThirdPartyCookies(android.webkit.WebView p0);
public abstract void flush();
public abstract String getCookie(String p0);
public static android.webkit.CookieManager getInstance() { return null; }
public abstract boolean hasCookies();
public abstract void removeAllCookie();
public abstract void removeAllCookies(android.webkit.ValueCallback<java.lang.Boolean> p0);
public abstract void removeExpiredCookie();
public abstract void removeSessionCookie();
public abstract void removeSessionCookies(android.webkit.ValueCallback<java.lang.Boolean> p0);
public abstract void setAcceptCookie(boolean p0);
public abstract void setAcceptThirdPartyCookies(android.webkit.WebView p0, boolean p1);
public abstract void setCookie(String p0, String p1);
public abstract void setCookie(String p0, String p1, android.webkit.ValueCallback<java.lang.Boolean> p2);
}
