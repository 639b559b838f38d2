package androidx.core.content;
public class ContextCompat {
public ContextCompat() {  }
public static int checkSelfPermission(android.content.Context p0, String p1) { return 0; }
}
