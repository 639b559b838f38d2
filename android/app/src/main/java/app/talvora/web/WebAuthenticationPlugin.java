package app.talvora.web;

import android.net.Uri;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Has people sign in in a tab of the browser, which ends by leading to an address of the app. All on the main thread. */
@CapacitorPlugin(name = "WebAuthentication")
public class WebAuthenticationPlugin extends Half {

    /** Whoever waits for the tab's end. There is one tab at a time. */
    private static PluginCall waiting;

    @PluginMethod
    public void authenticate(PluginCall call) {
        getActivity().runOnUiThread(() -> {
            try {
                BrowserTab.open(getActivity(), call.getString("url"), null);
                cancel();
                waiting = call;
            } catch (RuntimeException error) {
                call.reject(error.getMessage(), error);
            }
        });
    }

    /** Any app can send such an address. It only counts while somebody waits for it. */
    static void arrive(Uri address) {
        if (waiting == null || address == null || !waiting.getString("callbackUrlScheme").equals(address.getScheme())) return;
        waiting.resolve(new JSObject().put("url", address.toString()));
        waiting = null;
    }

    /** Nothing tells that people have closed the tab. But then they are back without an address. */
    @Override
    protected void handleOnResume() {
        cancel();
    }

    private static void cancel() {
        if (waiting != null) waiting.reject("The tab was closed", "CANCELED");
        waiting = null;
    }
}
