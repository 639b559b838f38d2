package app.talvora.push;

import android.content.Context;
import android.content.SharedPreferences;
import android.net.Uri;
import android.os.Bundle;
import app.talvora.Half;
import app.talvora.LauncherActivity;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** The number on the app's icon. Only Huawei's launcher takes it from the app. */
@CapacitorPlugin(name = "Badge")
public class BadgePlugin extends Half {

    private static final Uri LAUNCHER = Uri.parse("content://com.huawei.android.launcher.settings/badge/");
    private static final String COUNT = "count";

    @PluginMethod
    public void isSupported(PluginCall call) {
        call.resolve(new JSObject().put("isSupported", true));
    }

    @PluginMethod
    public void set(PluginCall call) {
        show(getContext(), call.getInt("count", 0));
        call.resolve();
    }

    /** Adds one to the number, for a message that has to wait until people come to the app. */
    static void add(Context context) {
        show(context, kept(context).getInt(COUNT, 0) + 1);
    }

    private static SharedPreferences kept(Context context) {
        return context.getSharedPreferences("badge", Context.MODE_PRIVATE);
    }

    private static synchronized void show(Context context, int count) {
        // The launcher doesn't tell what it shows.
        kept(context).edit().putInt(COUNT, count).apply();
        Bundle badge = new Bundle();
        badge.putString("package", context.getPackageName());
        badge.putString("class", LauncherActivity.class.getName());
        badge.putInt("badgenumber", count);
        try {
            context.getContentResolver().call(LAUNCHER, "change_badge", null, badge);
        } catch (RuntimeException otherLauncher) {
            // It has no badges, or counts the notifications itself.
        }
    }
}
