package android.app;
public class Activity extends android.view.ContextThemeWrapper implements android.content.ComponentCallbacks2, android.view.KeyEvent.Callback, android.view.LayoutInflater.Factory2, android.view.View.OnCreateContextMenuListener, android.view.Window.Callback {
public Activity() {  }
public void addContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public boolean dispatchGenericMotionEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchKeyEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchKeyShortcutEvent(android.view.KeyEvent p0) { return false; }
public boolean dispatchTouchEvent(android.view.MotionEvent p0) { return false; }
public boolean dispatchTrackballEvent(android.view.MotionEvent p0) { return false; }
public <T extends android.view.View> T findViewById(int p0) { return null; }
public void finish() {}
public final android.app.Application getApplication() { return null; }
public android.view.View getCurrentFocus() { return null; }
public android.content.Intent getIntent() { return null; }
public android.view.LayoutInflater getLayoutInflater() { return null; }
public final android.app.Activity getParent() { return null; }
public android.content.SharedPreferences getPreferences(int p0) { return null; }
public android.net.Uri getReferrer() { return null; }
public int getTaskId() { return 0; }
public final CharSequence getTitle() { return null; }
public final int getVolumeControlStream() { return 0; }
public android.view.Window getWindow() { return null; }
public boolean isFinishing() { return false; }
protected void onActivityResult(int p0, int p1, android.content.Intent p2) {}
public void onAttachedToWindow() {}
public void onConfigurationChanged(android.content.res.Configuration p0) {}
public void onContentChanged() {}
protected void onCreate(android.os.Bundle p0) {}
public android.view.View onCreatePanelView(int p0) { return null; }
public android.view.View onCreateView(String p0, android.content.Context p1, android.util.AttributeSet p2) { return null; }
public android.view.View onCreateView(android.view.View p0, String p1, android.content.Context p2, android.util.AttributeSet p3) { return null; }
protected void onDestroy() {}
public void onDetachedFromWindow() {}
public boolean onKeyDown(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyLongPress(int p0, android.view.KeyEvent p1) { return false; }
public boolean onKeyMultiple(int p0, int p1, android.view.KeyEvent p2) { return false; }
public boolean onKeyUp(int p0, android.view.KeyEvent p1) { return false; }
public void onLowMemory() {}
protected void onNewIntent(android.content.Intent p0) {}
protected void onPause() {}
public void onRequestPermissionsResult(int p0, String[] p1, int[] p2) {}
protected void onRestart() {}
protected void onResume() {}
protected void onSaveInstanceState(android.os.Bundle p0) {}
public boolean onSearchRequested() { return false; }
protected void onStart() {}
protected void onStop() {}
public boolean onTouchEvent(android.view.MotionEvent p0) { return false; }
public void onTrimMemory(int p0) {}
public void onWindowAttributesChanged(android.view.WindowManager.LayoutParams p0) {}
public void onWindowFocusChanged(boolean p0) {}
public void recreate() {}
public final void requestPermissions(String[] p0, int p1) {}
public final void runOnUiThread(Runnable p0) {}
public void setContentView(int p0) {}
public void setContentView(android.view.View p0) {}
public void setContentView(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public final void setFeatureDrawable(int p0, android.graphics.drawable.Drawable p1) {}
public final void setFeatureDrawableAlpha(int p0, int p1) {}
public final void setFeatureDrawableResource(int p0, int p1) {}
public final void setFeatureDrawableUri(int p0, android.net.Uri p1) {}
public void setIntent(android.content.Intent p0) {}
public final void setProgress(int p0) {}
public void setRecentsScreenshotEnabled(boolean p0) {}
public void setTitle(CharSequence p0) {}
public void setTitle(int p0) {}
public void setTitleColor(int p0) {}
public void setVisible(boolean p0) {}
public final void setVolumeControlStream(int p0) {}
public boolean shouldShowRequestPermissionRationale(String p0) { return false; }
public void startActivityForResult(android.content.Intent p0, int p1) {}
public void startActivityForResult(android.content.Intent p0, int p1, android.os.Bundle p2) {}
public void takeKeyEvents(boolean p0) {}
public static final int RESULT_OK = (int) -1;
}
