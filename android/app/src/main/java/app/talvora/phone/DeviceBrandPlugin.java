package app.talvora.phone;

import android.os.Build;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Tells the phone's brand: the one thing that Capacitor's own half for the device doesn't. */
@CapacitorPlugin(name = "DeviceBrand")
public class DeviceBrandPlugin extends Half {

    @PluginMethod
    public void readBrand(PluginCall call) {
        call.resolve(new JSObject().put("value", Build.BRAND));
    }
}
