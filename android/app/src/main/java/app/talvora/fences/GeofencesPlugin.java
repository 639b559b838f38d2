package app.talvora.fences;

import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.time.Instant;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;

@CapacitorPlugin(name = "Geofences")
public class GeofencesPlugin extends Half {

    private final Executor thread = Executors.newSingleThreadExecutor();

    private Fences fences() {
        return new Fences(getContext().getFilesDir());
    }

    @PluginMethod
    public void replace(PluginCall call) {
        answer(call, thread, () -> {
            new FenceWatch(getContext()).replace(call.getString("group"), call.getArray("fences"));
            return null;
        });
    }

    @PluginMethod
    public void read(PluginCall call) {
        answer(call, thread, () -> new JSObject().put("fences", fences().read(call.getString("group"))));
    }

    @PluginMethod
    public void readLog(PluginCall call) {
        answer(call, thread, () -> new JSObject().put("lines", fences().readLog()));
    }

    /** Ends when the request has been sent, so that testers can read what came of it. */
    @PluginMethod
    public void simulate(PluginCall call) {
        answer(call, thread, () -> {
            FenceWatch watch = new FenceWatch(getContext());
            boolean isEntering = "enter".equals(call.getString("crossing"));
            boolean hasRequest = watch.fences.simulate(call.getString("group"), call.getString("id"), isEntering, Instant.now());
            if (hasRequest && !watch.send()) watch.sendLater();
            return null;
        });
    }
}
