package android.app;
public class Application extends android.content.ContextWrapper implements android.content.ComponentCallbacks2 {
public Application() { super((android.content.Context) null); }
public void onConfigurationChanged(android.content.res.Configuration p0) {}
public void onCreate() {}
public void onLowMemory() {}
public void onTrimMemory(int p0) {}
}
