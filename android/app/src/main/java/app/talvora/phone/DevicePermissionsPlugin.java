package app.talvora.phone;

import android.Manifest;
import android.app.NotificationManager;
import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.content.pm.PackageManager;
import android.net.Uri;
import android.os.Build;
import android.provider.Settings;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import com.getcapacitor.annotation.PermissionCallback;

@CapacitorPlugin(
    name = "DevicePermissions",
    permissions = {
        @Permission(alias = "camera", strings = { Manifest.permission.CAMERA }),
        @Permission(alias = "microphone", strings = { Manifest.permission.RECORD_AUDIO }),
        @Permission(
            alias = DevicePermissionsPlugin.LOCATION,
            strings = { Manifest.permission.ACCESS_FINE_LOCATION, Manifest.permission.ACCESS_COARSE_LOCATION }
        ),
        @Permission(
            alias = DevicePermissionsPlugin.BACKGROUND_LOCATION,
            strings = { Manifest.permission.ACCESS_BACKGROUND_LOCATION }
        ),
        @Permission(alias = DevicePermissionsPlugin.NOTIFICATIONS, strings = { Manifest.permission.POST_NOTIFICATIONS }),
    }
)
public class DevicePermissionsPlugin extends Half {

    static final String LOCATION = "location";
    static final String BACKGROUND_LOCATION = "background_location";
    static final String NOTIFICATIONS = "notifications";

    @PluginMethod
    public void check(PluginCall call) {
        answer(call);
    }

    @PluginMethod
    public void request(PluginCall call) {
        String permission = call.getString("permission");
        if (isGranted(permission)) answer(call);
        else if (permission.equals(BACKGROUND_LOCATION)) requestBackgroundLocation(call);
        // Before Android 13 people aren't asked, they only take it back.
        else if (permission.equals(NOTIFICATIONS) && Build.VERSION.SDK_INT < Build.VERSION_CODES.TIRAMISU) answer(call);
        else requestPermissionForAlias(permission, call, "answer");
    }

    /**
     * Asks whether the app may know where people are while it is closed. Android refuses that unasked as long as the same isn't
     * granted for the open app, and never asks for both at once. Whoever lets the app know only roughly is asked for the exact place
     * first: no fence works without it.
     */
    private void requestBackgroundLocation(PluginCall call) {
        if (has(Manifest.permission.ACCESS_FINE_LOCATION)) requestPermissionForAlias(BACKGROUND_LOCATION, call, "answer");
        else requestPermissionForAlias(LOCATION, call, "requestMore");
    }

    @PermissionCallback
    private void requestMore(PluginCall call) {
        if (has(Manifest.permission.ACCESS_FINE_LOCATION) && !isGranted(BACKGROUND_LOCATION)) requestBackgroundLocation(call);
        else answer(call);
    }

    @PermissionCallback
    private void answer(PluginCall call) {
        call.resolve(new JSObject().put("granted", isGranted(call.getString("permission"))));
    }

    private boolean isGranted(String permission) {
        switch (permission) {
            case NOTIFICATIONS:
                return getContext().getSystemService(NotificationManager.class).areNotificationsEnabled();
            case LOCATION:
                // People may let the app know only roughly where they are.
                return has(Manifest.permission.ACCESS_FINE_LOCATION) || has(Manifest.permission.ACCESS_COARSE_LOCATION);
            case BACKGROUND_LOCATION:
                // People may take back the exact place alone. Without it, Android refuses to set a fence, and to remove one.
                if (!has(Manifest.permission.ACCESS_FINE_LOCATION)) return false;
                return Build.VERSION.SDK_INT < Build.VERSION_CODES.Q || has(Manifest.permission.ACCESS_BACKGROUND_LOCATION);
            case "camera":
                return has(Manifest.permission.CAMERA);
            default:
                return has(Manifest.permission.RECORD_AUDIO);
        }
    }

    private boolean has(String name) {
        return getContext().checkSelfPermission(name) == PackageManager.PERMISSION_GRANTED;
    }

    @PluginMethod
    public void openSettings(PluginCall call) {
        String app = getContext().getPackageName();
        Intent settings = NOTIFICATIONS.equals(call.getString("permission"))
            ? new Intent(Settings.ACTION_APP_NOTIFICATION_SETTINGS).putExtra(Settings.EXTRA_APP_PACKAGE, app)
            : new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, Uri.fromParts("package", app, null));
        boolean isOpened = true;
        try {
            getActivity().startActivity(settings);
        } catch (ActivityNotFoundException none) {
            isOpened = false;
        }
        call.resolve(new JSObject().put("opened", isOpened));
    }
}
