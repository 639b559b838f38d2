package androidx.core.app;
public class ActivityCompat extends androidx.core.content.ContextCompat {
ActivityCompat() {  }
public static boolean shouldShowRequestPermissionRationale(android.app.Activity p0, String p1) { return false; }
}
