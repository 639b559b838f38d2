package app.talvora.store;

import static app.talvora.Checks.same;

import com.getcapacitor.PlayedKeyStore;
import java.io.File;
import java.security.KeyStore;

public class SecretsCheck {

    public static void run(File folder) throws Exception {
        SecretFile earlier = new SecretFile(new File(folder, "earlier"));
        earlier.write(new byte[] { 6 });
        SecretFile file = new SecretFile(new File(folder, "secret"));
        file.write(new byte[] { 7 });
        same("a secret after a restart", new SecretFile(new File(folder, "secret")).read()[0], 7);

        PlayedKeyStore.refusals = 5;
        file.write(new byte[] { 7 });
        PlayedKeyStore.refusals = 5;
        same("a secret while the key store is busy", file.read()[0], 7);
        same("an earlier one", earlier.read()[0], 6);

        KeyStore keys = KeyStore.getInstance("AndroidKeyStore");
        keys.load(null);
        keys.deleteEntry("");
        same("a secret whose key is lost", file.read(), null);
        file.write(new byte[] { 8 });
        same("the next one", file.read()[0], 8);
    }
}
