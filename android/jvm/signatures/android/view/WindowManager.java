package android.view;
public interface WindowManager extends android.view.ViewManager {
public void removeViewImmediate(android.view.View p0);
public static class LayoutParams extends android.view.ViewGroup.LayoutParams implements android.os.Parcelable {
public LayoutParams() { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(int p0) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(int p0, int p1) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(int p0, int p1, int p2) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(int p0, int p1, int p2, int p3, int p4) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(int p0, int p1, int p2, int p3, int p4, int p5, int p6) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public LayoutParams(android.os.Parcel p0) { super((android.content.Context) null, (android.util.AttributeSet) null); }
public final int copyFrom(android.view.WindowManager.LayoutParams p0) { return 0; }
public String debug(String p0) { return null; }
public int describeContents() { return 0; }
public final CharSequence getTitle() { return null; }
public final void setTitle(CharSequence p0) {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final int SOFT_INPUT_ADJUST_NOTHING = (int) 48;
public static final int SOFT_INPUT_MASK_ADJUST = (int) 240;
public float alpha;
public int flags;
public int format;
public String packageName;
public int softInputMode;
public int type;
public int x;
public int y;
}
}
