package android.view;
public abstract class Window {
public Window(android.content.Context p0) {  }
public abstract void addContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1);
public void addFlags(int p0) {}
public abstract void closeAllPanels();
public abstract void closePanel(int p0);
public <T extends android.view.View> T findViewById(int p0) { return null; }
public final android.view.WindowManager.LayoutParams getAttributes() { return null; }
public final android.content.Context getContext() { return null; }
public abstract android.view.View getCurrentFocus();
public abstract android.view.View getDecorView();
public abstract android.view.LayoutInflater getLayoutInflater();
public abstract int getNavigationBarColor();
public abstract int getStatusBarColor();
public abstract int getVolumeControlStream();
public abstract void invalidatePanelMenu(int p0);
public final boolean isActive() { return false; }
public abstract boolean isFloating();
public abstract boolean isShortcutKey(int p0, android.view.KeyEvent p1);
protected abstract void onActive();
public abstract void onConfigurationChanged(android.content.res.Configuration p0);
public abstract void openPanel(int p0, android.view.KeyEvent p1);
public abstract android.view.View peekDecorView();
public abstract boolean performContextMenuIdentifierAction(int p0, int p1);
public abstract boolean performPanelIdentifierAction(int p0, int p1, int p2);
public abstract boolean performPanelShortcut(int p0, int p1, android.view.KeyEvent p2, int p3);
public abstract void restoreHierarchyState(android.os.Bundle p0);
public abstract android.os.Bundle saveHierarchyState();
public abstract void setBackgroundDrawable(android.graphics.drawable.Drawable p0);
public abstract void setChildDrawable(int p0, android.graphics.drawable.Drawable p1);
public abstract void setChildInt(int p0, int p1);
public abstract void setContentView(int p0);
public abstract void setContentView(android.view.View p0);
public abstract void setContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1);
public abstract void setDecorCaptionShade(int p0);
public abstract void setFeatureDrawable(int p0, android.graphics.drawable.Drawable p1);
public abstract void setFeatureDrawableAlpha(int p0, int p1);
public abstract void setFeatureDrawableResource(int p0, int p1);
public abstract void setFeatureDrawableUri(int p0, android.net.Uri p1);
public abstract void setFeatureInt(int p0, int p1);
public void setIcon(int p0) {}
public abstract void setNavigationBarColor(int p0);
public abstract void setResizingCaptionDrawable(android.graphics.drawable.Drawable p0);
public abstract void setStatusBarColor(int p0);
public abstract void setTitle(CharSequence p0);
public abstract void setTitleColor(int p0);
public void setType(int p0) {}
public abstract void setVolumeControlStream(int p0);
public abstract boolean superDispatchGenericMotionEvent(android.view.MotionEvent p0);
public abstract boolean superDispatchKeyEvent(android.view.KeyEvent p0);
public abstract boolean superDispatchKeyShortcutEvent(android.view.KeyEvent p0);
public abstract boolean superDispatchTouchEvent(android.view.MotionEvent p0);
public abstract boolean superDispatchTrackballEvent(android.view.MotionEvent p0);
public abstract void takeKeyEvents(boolean p0);
public abstract void togglePanel(int p0, android.view.KeyEvent p1);
public static interface Callback {
public boolean dispatchGenericMotionEvent(android.view.MotionEvent p0);
public boolean dispatchKeyEvent(android.view.KeyEvent p0);
public boolean dispatchKeyShortcutEvent(android.view.KeyEvent p0);
public boolean dispatchTouchEvent(android.view.MotionEvent p0);
public boolean dispatchTrackballEvent(android.view.MotionEvent p0);
public void onAttachedToWindow();
public void onContentChanged();
public android.view.View onCreatePanelView(int p0);
public void onDetachedFromWindow();
public boolean onSearchRequested();
public void onWindowAttributesChanged(android.view.WindowManager.LayoutParams p0);
public void onWindowFocusChanged(boolean p0);
}
}
