package app.talvora.push;

import android.app.Activity;
import android.content.Intent;
import android.content.pm.ApplicationInfo;
import android.content.pm.PackageManager;
import android.net.Uri;

/**
 * Taps on notifications that Huawei's service has shown. That service opens the app as its icon does, and brings the message
 * along.
 */
public final class PushTaps {

    /**
     * The name of Huawei's service. On other makers' phones, people have installed it; on Huawei's own it belongs to the
     * system.
     */
    private static final String HUAWEI = "com.huawei.hwid";
    /** The key that Huawei's service adds to the data of such a message. */
    private static final String ID = "_push_msgid";

    private PushTaps() {}

    /** The id of the tapped message; null when the activity has been opened by something else. */
    public static String read(Activity activity, Intent intent) {
        String id = intent.getStringExtra(ID);
        return id != null && comesFromPushService(activity) ? id : null;
    }

    /**
     * Whether a message comes from the push service. Any app can open this one, with a message of its own; phones mostly tell
     * which one it was.
     */
    private static boolean comesFromPushService(Activity activity) {
        // The sender's own word is taken away, since it would come first.
        Intent opening = activity.getIntent();
        opening.removeExtra(Intent.EXTRA_REFERRER);
        opening.removeExtra(Intent.EXTRA_REFERRER_NAME);
        Uri sender = activity.getReferrer();
        String name = sender == null ? null : sender.getHost();
        if (name == null || name.equals(HUAWEI) || name.equals(activity.getPackageName())) return true;
        try {
            int flags = activity.getPackageManager().getApplicationInfo(name, 0).flags;
            return (flags & ApplicationInfo.FLAG_SYSTEM) != 0;
        } catch (PackageManager.NameNotFoundException hidden) {
            return true;
        }
    }
}
