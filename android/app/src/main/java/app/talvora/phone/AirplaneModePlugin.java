package app.talvora.phone;

import android.provider.Settings;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "AirplaneModeChecker")
public class AirplaneModePlugin extends Half {

    @PluginMethod
    public void checkAirplaneMode(PluginCall call) {
        int mode = Settings.Global.getInt(getContext().getContentResolver(), Settings.Global.AIRPLANE_MODE_ON, 0);
        call.resolve(new JSObject().put("value", mode == 0 ? "OFF" : "ON"));
    }
}
