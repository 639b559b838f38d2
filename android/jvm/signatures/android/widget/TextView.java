package android.widget;
public class TextView extends android.view.View implements android.view.ViewTreeObserver.OnPreDrawListener {
public TextView(android.content.Context p0) { super((android.content.Context) null); }
public TextView(android.content.Context p0, android.util.AttributeSet p1) { super((android.content.Context) null); }
public TextView(android.content.Context p0, android.util.AttributeSet p1, int p2) { super((android.content.Context) null); }
public TextView(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) { super((android.content.Context) null); }
public final void append(CharSequence p0) {}
public void append(CharSequence p0, int p1, int p2) {}
public void beginBatchEdit() {}
public void debug(int p0) {}
public void endBatchEdit() {}
public CharSequence getText() { return null; }
public int length() { return 0; }
public boolean onPreDraw() { return false; }
public android.os.Parcelable onSaveInstanceState() { return null; }
}
