package android.webkit;
public class WebStorage {
WebStorage() {  }
public void deleteOrigin(String p0) {}
public static android.webkit.WebStorage getInstance() { return null; }
public void getOrigins(android.webkit.ValueCallback<java.util.Map> p0) {}
}
