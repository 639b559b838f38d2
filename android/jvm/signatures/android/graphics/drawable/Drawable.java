package android.graphics.drawable;
public abstract class Drawable {
public Drawable() {  }
public int getLayoutDirection() { return 0; }
public abstract int getOpacity();
public final boolean isVisible() { return false; }
public abstract void setAlpha(int p0);
public boolean setVisible(boolean p0, boolean p1) { return false; }
public static interface Callback {
public void invalidateDrawable(android.graphics.drawable.Drawable p0);
public void scheduleDrawable(android.graphics.drawable.Drawable p0, Runnable p1, long p2);
public void unscheduleDrawable(android.graphics.drawable.Drawable p0, Runnable p1);
}
}
