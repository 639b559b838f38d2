package android.graphics;
public class Color {
public Color() {  }
public float alpha() { return 0; }
public static float alpha(long p0) { return 0; }
public static int alpha(int p0) { return 0; }
public static int parseColor(String p0) { return 0; }
public static android.graphics.Color valueOf(int p0) { return null; }
public static android.graphics.Color valueOf(long p0) { return null; }
public static android.graphics.Color valueOf(float p0, float p1, float p2) { return null; }
public static android.graphics.Color valueOf(float p0, float p1, float p2, float p3) { return null; }
public static final int TRANSPARENT = (int) 0;
public static final int WHITE = (int) -1;
}
