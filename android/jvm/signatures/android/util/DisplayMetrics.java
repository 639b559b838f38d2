package android.util;
public class DisplayMetrics {
public DisplayMetrics() {  }
public boolean equals(android.util.DisplayMetrics p0) { return false; }
public float density;
}
