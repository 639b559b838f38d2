package androidx.core.view;
public final class WindowInsetsControllerCompat {
WindowInsetsControllerCompat() {  }
public void hide(int p0) {}
public void setAppearanceLightNavigationBars(boolean p0) {}
public void setAppearanceLightStatusBars(boolean p0) {}
public void show(int p0) {}
}
