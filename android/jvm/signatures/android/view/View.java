package android.view;
public class View implements android.view.accessibility.AccessibilityEventSource, android.graphics.drawable.Drawable.Callback, android.view.KeyEvent.Callback {
public View(android.content.Context p0) {  }
public View(android.content.Context p0, android.util.AttributeSet p1) {  }
public View(android.content.Context p0, android.util.AttributeSet p1, int p2) {  }
public View(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) {  }
public boolean canResolveLayoutDirection() { return false; }
public boolean canResolveTextAlignment() { return false; }
public boolean canResolveTextDirection() { return false; }
public boolean dispatchGenericMotionEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchKeyEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchKeyShortcutEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchTouchEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchTrackballEvent(android.view.MotionEvent p0) { return false; }
public final <T extends android.view.View> T findViewById(int p0) { return null; }
public android.view.View focusSearch(int p0) { return null; }
public final android.content.Context getContext() { return null; }
public android.os.Handler getHandler() { return null; }
public int getId() { return 0; }
public int getLayoutDirection() { return 0; }
public android.view.ViewGroup.LayoutParams getLayoutParams() { return null; }
public final android.view.ViewParent getParent() { return null; }
public android.view.ViewParent getParentForAccessibility() { return null; }
public android.content.res.Resources getResources() { return null; }
public int getTextAlignment() { return 0; }
public int getTextDirection() { return 0; }
public float getX() { return 0; }
public float getY() { return 0; }
public void invalidateDrawable(android.graphics.drawable.Drawable p0) {}
public boolean isEnabled() { return false; }
public boolean isLayoutDirectionResolved() { return false; }
public boolean isLayoutRequested() { return false; }
public boolean isShown() { return false; }
public boolean isTextAlignmentResolved() { return false; }
public boolean isTextDirectionResolved() { return false; }
public android.view.View keyboardNavigationClusterSearch(android.view.View p0, int p1) { return null; }
public void layout(int p0, int p1, int p2, int p3) {}
public android.view.WindowInsets onApplyWindowInsets(android.view.WindowInsets p0) { return null; }
protected void onAttachedToWindow() {}
protected void onConfigurationChanged(android.content.res.Configuration p0) {}
public android.view.inputmethod.InputConnection onCreateInputConnection(android.view.inputmethod.EditorInfo p0) { return null; }
protected void onDetachedFromWindow() {}
public boolean onHoverEvent(android.view.MotionEvent p0) { return false; }
public boolean onKeyDown(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyLongPress(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyMultiple(int p0, int p1, android.view.KeyEvent p2) { return false; }
public boolean onKeyUp(int p0, android.view.KeyEvent p1) { return false; }
protected void onLayout(boolean p0, int p1, int p2, int p3, int p4) {}
protected android.os.Parcelable onSaveInstanceState() { return null; }
public boolean onTouchEvent(android.view.MotionEvent p0) { return false; }
public void onWindowFocusChanged(boolean p0) {}
public boolean post(Runnable p0) { return false; }
public boolean postDelayed(Runnable p0, long p1) { return false; }
public void requestApplyInsets() {}
public void requestFitSystemWindows() {}
public final boolean requestFocus() { return false; }
public final boolean requestFocus(int p0) { return false; }
public final boolean requestFocusFromTouch() { return false; }
public void requestLayout() {}
public void scheduleDrawable(android.graphics.drawable.Drawable p0, Runnable p1, long p2) {}
public void sendAccessibilityEvent(int p0) {}
public void setAlpha(float p0) {}
public void setBackgroundColor(int p0) {}
public void setBackgroundDrawable(android.graphics.drawable.Drawable p0) {}
public void setLayoutParams(android.view.ViewGroup.LayoutParams p0) {}
public void setOnApplyWindowInsetsListener(android.view.View.OnApplyWindowInsetsListener p0) {}
public void setOnHoverListener(android.view.View.OnHoverListener p0) {}
public void setOnTouchListener(android.view.View.OnTouchListener p0) {}
public void setPadding(int p0, int p1, int p2, int p3) {}
public void setVisibility(int p0) {}
public void setX(float p0) {}
public void setY(float p0) {}
public void unscheduleDrawable(android.graphics.drawable.Drawable p0, Runnable p1) {}
public void unscheduleDrawable(android.graphics.drawable.Drawable p0) {}
public static final int INVISIBLE = (int) 4;
public static final int VISIBLE = (int) 0;
public static interface OnApplyWindowInsetsListener {
public android.view.WindowInsets onApplyWindowInsets(android.view.View p0, android.view.WindowInsets p1);
}
public static interface OnCreateContextMenuListener {
}
public static interface OnHoverListener {
public boolean onHover(android.view.View p0, android.view.MotionEvent p1);
}
public static interface OnTouchListener {
public boolean onTouch(android.view.View p0, android.view.MotionEvent p1);
}
}
