package androidx.core.graphics;
public final class Insets {
Insets() {  }
public static final Insets NONE = null;
public int bottom;
public int left;
public int right;
public int top;
public static Insets of(int p0, int p1, int p2, int p3) { return null; }
}
