package android.view;
public final class ViewTreeObserver {
ViewTreeObserver() {  }
public boolean isAlive() { return false; }
public static interface OnGlobalFocusChangeListener {
public void onGlobalFocusChanged(android.view.View p0, android.view.View p1);
}
public static interface OnPreDrawListener {
public boolean onPreDraw();
}
}
