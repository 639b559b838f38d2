package android.view;
public class ViewGroupOverlay {
ViewGroupOverlay() {  }
public void add(android.view.View p0) {}
public void remove(android.view.View p0) {}
}
