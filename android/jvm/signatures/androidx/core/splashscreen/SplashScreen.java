package androidx.core.splashscreen;
public final class SplashScreen {
SplashScreen() {  }
public static SplashScreen installSplashScreen(android.app.Activity p0) { return null; }
public void setKeepOnScreenCondition(androidx.core.splashscreen.SplashScreen.KeepOnScreenCondition p0) {}
public static interface KeepOnScreenCondition {
public boolean shouldKeepOnScreen();
}
}
