package app.talvora;

import app.talvora.fences.FencesCheck;
import app.talvora.http.HttpCheck;
import app.talvora.push.PushCheck;
import app.talvora.store.SecretsCheck;
import app.talvora.web.HostedPagesCheck;
import com.getcapacitor.PlayedKeyStore;
import java.io.File;
import java.security.Security;
import java.util.Objects;

/**
 * Checks what no page can bring about: what happens while the app is closed, and what Android tells of hosted pages. Takes an empty
 * folder for the phone's files.
 */
public class Checks {

    public static void main(String[] arguments) throws Exception {
        Security.addProvider(new PlayedKeyStore());
        SecretsCheck.run(new File(arguments[0], "secrets"));
        PushCheck.run(new File(arguments[0], "messages"));
        FencesCheck.run(new File(arguments[0], "fences"));
        HttpCheck.run();
        HostedPagesCheck.run();
    }

    public static void same(String what, Object actual, Object expected) {
        if (!Objects.equals(String.valueOf(actual), String.valueOf(expected))) {
            throw new AssertionError(what + "\n  should be " + expected + "\n  but is   " + actual);
        }
    }
}
