package androidx.core.view;
public class ViewCompat {
ViewCompat() {  }
public static void setOnApplyWindowInsetsListener(android.view.View p0, OnApplyWindowInsetsListener p1) {}
}
