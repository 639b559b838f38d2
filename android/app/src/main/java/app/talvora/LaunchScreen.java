package app.talvora;

import androidx.core.splashscreen.SplashScreen;

/**
 * The screen that covers the page until there is something to see. Once over, it never comes back: Android may ask again at any
 * frame.
 */
public final class LaunchScreen implements SplashScreen.KeepOnScreenCondition {

    private volatile boolean isOver;

    public void end() {
        isOver = true;
    }

    @Override
    public boolean shouldKeepOnScreen() {
        return !isOver;
    }
}
