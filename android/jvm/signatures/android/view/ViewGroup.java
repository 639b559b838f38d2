package android.view;
public abstract class ViewGroup extends android.view.View implements android.view.ViewManager, android.view.ViewParent {
public ViewGroup(android.content.Context p0) { super((android.content.Context) null); }
public ViewGroup(android.content.Context p0, android.util.AttributeSet p1) { super((android.content.Context) null); }
public ViewGroup(android.content.Context p0, android.util.AttributeSet p1, int p2) { super((android.content.Context) null); }
public ViewGroup(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) { super((android.content.Context) null); }
public void addView(android.view.View p0) {}
public void addView(android.view.View p0, int p1) {}
public void addView(android.view.View p0, int p1, int p2) {}
public void addView(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public void addView(android.view.View p0, int p1, android.view.ViewGroup.LayoutParams p2) {}
public void bringChildToFront(android.view.View p0) {}
public void childDrawableStateChanged(android.view.View p0) {}
public void childHasTransientStateChanged(android.view.View p0, boolean p1) {}
public void clearChildFocus(android.view.View p0) {}
protected void debug(int p0) {}
public android.view.View focusSearch(android.view.View p0, int p1) { return null; }
public void focusableViewAvailable(android.view.View p0) {}
public int indexOfChild(android.view.View p0) { return 0; }
public final void layout(int p0, int p1, int p2, int p3) {}
public void notifySubtreeAccessibilityStateChanged(android.view.View p0, android.view.View p1, int p2) {}
protected void onLayout(boolean p0, int p1, int p2, int p3, int p4) {}
public boolean onNestedFling(android.view.View p0, float p1, float p2, boolean p3) { return false; }
public boolean onNestedPreFling(android.view.View p0, float p1, float p2) { return false; }
public boolean onNestedPrePerformAccessibilityAction(android.view.View p0, int p1, android.os.Bundle p2) { return false; }
public void onNestedPreScroll(android.view.View p0, int p1, int p2, int[] p3) {}
public void onNestedScroll(android.view.View p0, int p1, int p2, int p3, int p4) {}
public void onNestedScrollAccepted(android.view.View p0, android.view.View p1, int p2) {}
public boolean onStartNestedScroll(android.view.View p0, android.view.View p1, int p2) { return false; }
public void onStopNestedScroll(android.view.View p0) {}
public void recomputeViewAttributes(android.view.View p0) {}
public void removeAllViews() {}
public void removeView(android.view.View p0) {}
public void requestChildFocus(android.view.View p0, android.view.View p1) {}
public void requestDisallowInterceptTouchEvent(boolean p0) {}
public void requestTransparentRegion(android.view.View p0) {}
public boolean showContextMenuForChild(android.view.View p0) { return false; }
public boolean showContextMenuForChild(android.view.View p0, float p1, float p2) { return false; }
public void updateViewLayout(android.view.View p0, android.view.ViewGroup.LayoutParams p1) {}
public static class LayoutParams {
public LayoutParams(android.content.Context p0, android.util.AttributeSet p1) {  }
public LayoutParams(int p0, int p1) {  }
public LayoutParams(android.view.ViewGroup.LayoutParams p0) {  }
public int height;
public int width;
}
public static interface OnHierarchyChangeListener {
public void onChildViewAdded(android.view.View p0, android.view.View p1);
public void onChildViewRemoved(android.view.View p0, android.view.View p1);
}
}
