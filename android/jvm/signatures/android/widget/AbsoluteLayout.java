package android.widget;
public class AbsoluteLayout extends android.view.ViewGroup {
public AbsoluteLayout(android.content.Context p0) { super((android.content.Context) null); }
public AbsoluteLayout(android.content.Context p0, android.util.AttributeSet p1) { super((android.content.Context) null); }
public AbsoluteLayout(android.content.Context p0, android.util.AttributeSet p1, int p2) { super((android.content.Context) null); }
public AbsoluteLayout(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) { super((android.content.Context) null); }
}
