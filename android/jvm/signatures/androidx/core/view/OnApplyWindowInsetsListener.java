package androidx.core.view;
public interface OnApplyWindowInsetsListener {
public WindowInsetsCompat onApplyWindowInsets(android.view.View p0, WindowInsetsCompat p1);
}
