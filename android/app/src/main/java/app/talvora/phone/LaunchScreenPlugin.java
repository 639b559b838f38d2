package app.talvora.phone;

import app.talvora.Half;
import app.talvora.MainActivity;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "LaunchScreen")
public class LaunchScreenPlugin extends Half {

    @PluginMethod
    public void hide(PluginCall call) {
        ((MainActivity) getActivity()).launchScreen.end();
        call.resolve();
    }
}
