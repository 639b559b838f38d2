package app.talvora.web;

import app.talvora.Half;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "Browser")
public class BrowserPlugin extends Half {

    @PluginMethod
    public void open(PluginCall call) {
        answer(call, getActivity()::runOnUiThread, () -> {
            BrowserTab.open(getActivity(), call.getString("url"), call.getString("toolbarColor"));
            return null;
        });
    }
}
