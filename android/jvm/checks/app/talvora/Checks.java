package app.talvora;

import android.content.Intent;
import app.talvora.fences.FencesCheck;
import app.talvora.http.HttpCheck;
import app.talvora.push.PushCheck;
import app.talvora.store.BoxesCheck;
import app.talvora.store.SecretsCheck;
import app.talvora.web.HostedPagesCheck;
import com.getcapacitor.PlayedKeyStore;
import java.io.File;
import java.security.Security;
import java.util.Objects;
import java.util.concurrent.atomic.AtomicInteger;

/**
 * Checks what no page can bring about: what happens while the app is closed, and what Android tells of hosted pages. Takes an empty
 * folder for the phone's files.
 */
public class Checks {

    public static void main(String[] arguments) {
        // The threads of the halves would wait for more work.
        try {
            run(arguments);
            System.exit(0);
        } catch (Throwable mistake) {
            mistake.printStackTrace();
            System.exit(1);
        }
    }

    private static void run(String[] arguments) throws Exception {
        Security.addProvider(new PlayedKeyStore());
        SecretsCheck.run(new File(arguments[0], "secrets"));
        BoxesCheck.run(new File(arguments[0], "boxes"));
        PushCheck.run(new File(arguments[0], "messages"));
        FencesCheck.run(new File(arguments[0], "fences"));
        HttpCheck.run();
        HostedPagesCheck.run();
        checkLaunchScreen();
        same("starts by the icon", new Icon(null, false).starts, 1);
        same("starts by the icon while the app is open", new Icon(null, true).starts, 0);
        same("starts by a tapped message while the app is open", new Icon("m1", true).starts, 1);
    }

    private static class Icon extends LauncherActivity {

        private final String message;
        private final boolean isAppOpen;
        private int starts;

        Icon(String message, boolean isAppOpen) {
            this.message = message;
            this.isAppOpen = isAppOpen;
            onCreate(null);
        }

        @Override
        boolean bringBackApp() {
            return isAppOpen;
        }

        @Override
        public Intent getIntent() {
            return new Intent() {
                @Override
                public String getStringExtra(String name) {
                    return message;
                }
            };
        }

        @Override
        public void startActivity(Intent intent) {
            starts++;
        }
    }

    /** Android asks at each frame, on a thread of its own, while the page takes the screen away. */
    private static void checkLaunchScreen() throws InterruptedException {
        LaunchScreen screen = new LaunchScreen();
        same("a launch screen before there is a page", screen.shouldKeepOnScreen(), true);
        AtomicInteger returns = new AtomicInteger();
        Thread frames = new Thread(() -> {
            while (screen.shouldKeepOnScreen());
            for (int frame = 0; frame < 10_000; frame++) if (screen.shouldKeepOnScreen()) returns.incrementAndGet();
        });
        frames.start();
        screen.end();
        screen.end();
        frames.join(10_000);
        same("a frame that still waits for the launch screen to end", frames.isAlive(), false);
        same("launch screens that came back", returns.get(), 0);
    }

    public static void same(String what, Object actual, Object expected) {
        if (!Objects.equals(String.valueOf(actual), String.valueOf(expected))) {
            throw new AssertionError(what + "\n  should be " + expected + "\n  but is   " + actual);
        }
    }
}
