package app.talvora.store;

import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.security.SecureRandom;
import java.util.Arrays;
import java.util.Base64;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;

@CapacitorPlugin(name = "SecureKeys")
public class SecureKeysPlugin extends Half {

    private static final int KEY_LENGTH = 32;

    /** The one thread for all activities, or two could make two keys. */
    private static final Executor thread = Executors.newSingleThreadExecutor();

    @PluginMethod
    public void provide(PluginCall call) {
        answer(call, thread, () -> {
            SecretFile file = new SecretFile(new File(getContext().getFilesDir(), "store_keys"));
            byte[] keys = file.read();
            if (keys == null) {
                keys = new byte[2 * KEY_LENGTH];
                new SecureRandom().nextBytes(keys);
                file.write(keys);
            }
            return new JSObject()
                .put("values", write(Arrays.copyOfRange(keys, 0, KEY_LENGTH)))
                .put("names", write(Arrays.copyOfRange(keys, KEY_LENGTH, 2 * KEY_LENGTH)));
        });
    }

    private static String write(byte[] key) {
        return Base64.getEncoder().encodeToString(key);
    }
}
