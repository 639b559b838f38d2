package app.talvora.store;

import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

@CapacitorPlugin(name = "Preferences")
public class PreferencesPlugin extends Half {

    /** The one thread that writes, so that of two writes the later one stays. It outlives an activity that Android makes anew. */
    private static final ExecutorService thread = Executors.newSingleThreadExecutor();
    private KeptTexts texts;

    @Override
    public void load() {
        texts = new KeptTexts(getContext().getFilesDir().toPath().resolve("preferences"));
    }

    @PluginMethod
    public void readAll(PluginCall call) {
        answer(call, thread, () -> {
            JSObject entries = new JSObject();
            texts.readAll().forEach(entries::put);
            return new JSObject().put("entries", entries);
        });
    }

    @PluginMethod
    public void set(PluginCall call) {
        String key = call.getString("key");
        String value = call.getString("value");
        answer(call, thread, () -> {
            texts.write(key, value);
            return null;
        });
    }

    @PluginMethod
    public void remove(PluginCall call) {
        String key = call.getString("key");
        answer(call, thread, () -> {
            texts.remove(key);
            return null;
        });
    }
}
