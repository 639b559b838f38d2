package app.talvora.push;

import android.content.Context;
import android.content.Intent;
import android.os.Bundle;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.time.Instant;
import java.util.UUID;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;
import org.json.JSONException;
import org.json.JSONObject;

@CapacitorPlugin(name = "PushMessages")
public class PushMessagesPlugin extends Half {

    private static final String SERVICE = "app.talvora.push.HuaweiPush";

    /** The plugin whose page takes events. Without one, the app is closed. */
    private static volatile PushMessagesPlugin open;

    private volatile boolean isInSight = true;

    /**
     * Whether a message has to wait until people come to the app. Android stops a page some minutes after it has gone out of sight, and
     * the push service shows people what there is to show.
     */
    private static boolean hasToWait() {
        PushMessagesPlugin page = open;
        return page == null || !page.isInSight;
    }

    private final Executor threads = Executors.newCachedThreadPool();

    private static PushEvents events(Context context) {
        return new PushEvents(context.getFilesDir());
    }

    public static void receiveToken(Context context, String token) throws IOException, JSONException {
        if (token != null && !token.isEmpty()) keep(context, null, new JSONObject().put("kind", "token").put("token", token));
    }

    /** Takes a message. `data` is what the airline has sent along. */
    public static void receiveMessage(Context context, JSONObject data) throws IOException, JSONException {
        boolean isNew = keep(context, null, describe("message", data));
        // A message without a text never gets to the inbox.
        boolean isForPeople = !data.isNull("title") && !data.isNull("_msg");
        if (isNew && isForPeople && hasToWait()) BadgePlugin.add(context);
    }

    private static JSONObject describe(String kind, JSONObject data) throws JSONException {
        return new JSONObject()
            .put("kind", kind)
            .put("data", data)
            .put("receivedAt", Instant.now().toString())
            .put("hasWaited", hasToWait());
    }

    private static boolean keep(Context context, String id, JSONObject event) throws IOException, JSONException {
        boolean isNew = events(context).keep(id == null ? UUID.randomUUID().toString() : id, event);
        PushMessagesPlugin listener = open;
        if (isNew && listener != null) listener.notifyListeners("waiting", new JSObject());
        return isNew;
    }

    /** Takes a tap on a notification. The intent that has started the app comes this way, too. */
    @Override
    protected void handleOnNewIntent(Intent intent) {
        String id = PushTaps.read(getActivity(), intent);
        if (id == null) return;
        Bundle extras = intent.getExtras();
        threads.execute(() -> {
            try {
                JSONObject data = new JSONObject();
                for (String key : extras.keySet()) data.put(key, read(extras.get(key)));
                keep(getContext(), id, describe("tap", data));
            } catch (IOException | JSONException full) {
                // The phone has no room for it. The app opens all the same.
            }
        });
    }

    /** A value of a message's data. What was an object there comes as its text. */
    private static Object read(Object value) {
        try {
            return new JSONObject((String) value);
        } catch (JSONException | ClassCastException | NullPointerException other) {
            return value;
        }
    }

    @Override
    protected void handleOnStart() {
        isInSight = true;
    }

    @Override
    protected void handleOnStop() {
        isInSight = false;
    }

    @Override
    protected void handleOnDestroy() {
        if (open == this) open = null;
    }

    @PluginMethod
    public void start(PluginCall call) {
        open = this;
        answer(call, threads, () -> {
            PushService service = findService();
            boolean isAvailable = service != null && service.isAvailable(getContext());
            if (isAvailable) {
                threads.execute(() -> {
                    try {
                        receiveToken(getContext(), service.requestToken(getContext()));
                    } catch (Exception offline) {
                        // The next start asks again.
                    }
                });
            }
            return new JSObject().put("isAvailable", isAvailable);
        });
    }

    /** The phone's push service. Builds without Huawei's packages have none. */
    private static PushService findService() {
        try {
            return (PushService) Class.forName(SERVICE).getDeclaredConstructor().newInstance();
        } catch (ReflectiveOperationException none) {
            return null;
        }
    }

    @PluginMethod
    public void readWaiting(PluginCall call) {
        answer(call, threads, () -> new JSObject().put("events", events(getContext()).readWaiting()));
    }

    @PluginMethod
    public void remove(PluginCall call) {
        answer(call, threads, () -> {
            events(getContext()).remove(call.getString("id"));
            return null;
        });
    }
}
