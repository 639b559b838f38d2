package android.view.accessibility;
public interface AccessibilityEventSource {
public void sendAccessibilityEvent(int p0);
}
