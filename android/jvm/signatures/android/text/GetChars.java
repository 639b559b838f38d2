package android.text;
public interface GetChars extends java.lang.CharSequence {
public void getChars(int p0, int p1, char[] p2, int p3);
}
