package android.text;
public interface Spannable extends android.text.Spanned {
public void removeSpan(Object p0);
public void setSpan(Object p0, int p1, int p2, int p3);
}
