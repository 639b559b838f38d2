package android.text;
public class SpannableString implements java.lang.CharSequence, android.text.GetChars, android.text.Spannable {
public SpannableString(CharSequence p0) {  }
public final char charAt(int p0) { return 0; }
public final void getChars(int p0, int p1, char[] p2, int p3) {}
public int getSpanEnd(Object p0) { return 0; }
public int getSpanFlags(Object p0) { return 0; }
public int getSpanStart(Object p0) { return 0; }
public <T> T[] getSpans(int p0, int p1, Class<T> p2) { return null; }
public final int length() { return 0; }
public int nextSpanTransition(int p0, int p1, Class p2) { return 0; }
public void removeSpan(Object p0) {}
public void setSpan(Object p0, int p1, int p2, int p3) {}
public final CharSequence subSequence(int p0, int p1) { return null; }
public final String toString() { return null; }
public static android.text.SpannableString valueOf(CharSequence p0) { return null; }
}
