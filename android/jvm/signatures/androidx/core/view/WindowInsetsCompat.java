package androidx.core.view;
public class WindowInsetsCompat {
WindowInsetsCompat() {  }
public androidx.core.graphics.Insets getInsets(int p0) { return null; }
public boolean isVisible(int p0) { return false; }
public static final class Builder {
public Builder() {  }
public Builder(WindowInsetsCompat p0) {  }
public WindowInsetsCompat build() { return null; }
public WindowInsetsCompat.Builder setInsets(int p0, androidx.core.graphics.Insets p1) { return null; }
public WindowInsetsCompat.Builder setVisible(int p0, boolean p1) { return null; }
}
public static final class Type {
Type() {  }
public static int displayCutout() { return 0; }
public static int ime() { return 0; }
public static int navigationBars() { return 0; }
public static int statusBars() { return 0; }
public static int systemBars() { return 0; }
}
}
