package android.app;
public class Dialog implements android.content.DialogInterface, android.view.KeyEvent.Callback, android.view.View.OnCreateContextMenuListener, android.view.Window.Callback {
public Dialog(android.content.Context p0) {  }
public Dialog(android.content.Context p0, int p1) {  }
protected Dialog(android.content.Context p0, boolean p1, android.content.DialogInterface.OnCancelListener p2) {  }
public void addContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public void cancel() {}
public void create() {}
public void dismiss() {}
public boolean dispatchGenericMotionEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchKeyEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchKeyShortcutEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchTouchEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchTrackballEvent(android.view.MotionEvent p0) { return false; }
public <T extends android.view.View> T findViewById(int p0) { return null; }
public final android.content.Context getContext() { return null; }
public android.view.View getCurrentFocus() { return null; }
public android.view.LayoutInflater getLayoutInflater() { return null; }
public final int getVolumeControlStream() { return 0; }
public android.view.Window getWindow() { return null; }
public void hide() {}
public void onAttachedToWindow() {}
public void onContentChanged() {}
protected void onCreate(android.os.Bundle p0) {}
public android.view.View onCreatePanelView(int p0) { return null; }
public void onDetachedFromWindow() {}
public boolean onKeyDown(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyLongPress(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyMultiple(int p0, int p1, android.view.KeyEvent p2) { return false; }
public boolean onKeyUp(int p0, android.view.KeyEvent p1) { return false; }
public android.os.Bundle onSaveInstanceState() { return null; }
public boolean onSearchRequested() { return false; }
protected void onStart() {}
protected void onStop() {}
public boolean onTouchEvent(android.view.MotionEvent p0) { return false; }
public void onWindowAttributesChanged(android.view.WindowManager.LayoutParams p0) {}
public void onWindowFocusChanged(boolean p0) {}
public void setContentView(int p0) {}
public void setContentView(android.view.View p0) {}
public void setContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public final void setFeatureDrawable(int p0, android.graphics.drawable.Drawable p1) {}
public final void setFeatureDrawableAlpha(int p0, int p1) {}
public final void setFeatureDrawableResource(int p0, int p1) {}
public final void setFeatureDrawableUri(int p0, android.net.Uri p1) {}
public void setOnCancelListener(android.content.DialogInterface.OnCancelListener p0) {}
public void setTitle(CharSequence p0) {}
public void setTitle(int p0) {}
public final void setVolumeControlStream(int p0) {}
public void show() {}
public void takeKeyEvents(boolean p0) {}
}
