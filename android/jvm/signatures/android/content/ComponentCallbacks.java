package android.content;
public interface ComponentCallbacks {
public void onConfigurationChanged(android.content.res.Configuration p0);
public void onLowMemory();
}
