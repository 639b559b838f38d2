package android.content;
public interface ComponentCallbacks2 extends android.content.ComponentCallbacks {
public void onTrimMemory(int p0);
}
