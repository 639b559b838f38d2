package android.app;
public abstract class Service extends android.content.ContextWrapper implements android.content.ComponentCallbacks2 {
public Service() { super((android.content.Context) null); }
public final android.app.Application getApplication() { return null; }
public void onConfigurationChanged(android.content.res.Configuration p0) {}
public void onCreate() {}
public void onDestroy() {}
public void onLowMemory() {}
public void onStart(android.content.Intent p0, int p1) {}
public void onTrimMemory(int p0) {}
}
