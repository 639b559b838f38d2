package android.view;
public final class MotionEvent extends android.view.InputEvent implements android.os.Parcelable {
MotionEvent() {  }
public int getAction() { return 0; }
public int getActionMasked() { return 0; }
public int getDeviceId() { return 0; }
public long getEventTime() { return 0; }
public int getFlags() { return 0; }
public float getSize() { return 0; }
public float getSize(int p0) { return 0; }
public int getSource() { return 0; }
public float getX() { return 0; }
public float getX(int p0) { return 0; }
public float getY() { return 0; }
public float getY(int p0) { return 0; }
public static android.view.MotionEvent obtain(long p0, long p1, int p2, float p3, float p4, float p5, float p6, int p7, float p8, float p9, int p10, int p11) { return null; }
public static android.view.MotionEvent obtain(long p0, long p1, int p2, int p3, float p4, float p5, float p6, float p7, int p8, float p9, float p10, int p11, int p12) { return null; }
public static android.view.MotionEvent obtain(long p0, long p1, int p2, float p3, float p4, int p5) { return null; }
public static android.view.MotionEvent obtain(android.view.MotionEvent p0) { return null; }
public void offsetLocation(float p0, float p1) {}
public void recycle() {}
public void setAction(int p0) {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final int ACTION_DOWN = (int) 0;
public static final int ACTION_HOVER_ENTER = (int) 9;
public static final int ACTION_HOVER_EXIT = (int) 10;
public static final int ACTION_HOVER_MOVE = (int) 7;
public static final int ACTION_UP = (int) 1;
}
