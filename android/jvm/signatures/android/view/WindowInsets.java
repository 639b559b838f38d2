package android.view;
public final class WindowInsets {
public WindowInsets(android.view.WindowInsets p0) {  }
public android.view.WindowInsets inset(int p0, int p1, int p2, int p3) { return null; }
public boolean isVisible(int p0) { return false; }
public static final android.view.WindowInsets CONSUMED = null;
}
