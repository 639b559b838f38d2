package app.talvora.phone;

import android.content.res.Configuration;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "TextSize")
public class TextSizePlugin extends Half {

    /** The web view would enlarge the letters alone, and leave the room around them as it is. The page enlarges both. */
    @Override
    public void load() {
        getBridge().getWebView().getSettings().setTextZoom(100);
    }

    @PluginMethod
    public void read(PluginCall call) {
        call.resolve(scaleOf(getContext().getResources().getConfiguration()));
    }

    @Override
    protected void handleOnConfigurationChanged(Configuration changed) {
        notifyListeners("textSizeChange", scaleOf(changed));
    }

    private static JSObject scaleOf(Configuration configuration) {
        return new JSObject().put("scale", (double) configuration.fontScale);
    }
}
