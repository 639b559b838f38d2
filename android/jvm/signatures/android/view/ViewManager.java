package android.view;
public interface ViewManager {
public void removeView(android.view.View p0);
}
