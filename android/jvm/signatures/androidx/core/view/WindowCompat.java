package androidx.core.view;
public final class WindowCompat {
WindowCompat() {  }
public static WindowInsetsControllerCompat getInsetsController(android.view.Window p0, android.view.View p1) { return null; }
}
