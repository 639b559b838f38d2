package android.webkit;
public class GeolocationPermissions {
GeolocationPermissions() {  }
public void allow(String p0) {}
public void clear(String p0) {}
public static android.webkit.GeolocationPermissions getInstance() { return null; }
public void getOrigins(android.webkit.ValueCallback<java.util.Set<java.lang.String>> p0) {}
public static interface Callback {
public void invoke(String p0, boolean p1, boolean p2);
}
}
