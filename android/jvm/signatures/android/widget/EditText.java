package android.widget;
public class EditText extends android.widget.TextView {
public EditText(android.content.Context p0) { super((android.content.Context) null); }
public EditText(android.content.Context p0, android.util.AttributeSet p1) { super((android.content.Context) null); }
public EditText(android.content.Context p0, android.util.AttributeSet p1, int p2) { super((android.content.Context) null); }
public EditText(android.content.Context p0, android.util.AttributeSet p1, int p2, int p3) { super((android.content.Context) null); }
public android.text.Editable getText() { return null; }
public void setSelection(int p0, int p1) {}
public void setSelection(int p0) {}
}
