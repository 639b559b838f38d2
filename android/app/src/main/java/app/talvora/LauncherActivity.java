package app.talvora;

import android.app.Activity;
import android.app.ActivityManager;
import android.content.Intent;
import android.os.Bundle;
import app.talvora.push.PushTaps;

/**
 * The activity of the app's icon. It brings back whatever was in front, such as a sign-in in the browser's tab that waits for a
 * code from the mail app: the main activity would close all above it. Tapped messages come this way, too, and go on to the main
 * activity. This one has a task of its own, which ends with it. If it belonged to that of the app, Android would often only
 * bring that task to the front, and nobody would hear of the message.
 */
public class LauncherActivity extends Activity {

    @Override
    protected void onCreate(Bundle state) {
        super.onCreate(state);
        boolean bringsMessage = PushTaps.read(this, getIntent()) != null;
        if (bringsMessage || !bringBackApp()) {
            Intent app = new Intent(this, MainActivity.class);
            if (bringsMessage) app.putExtras(getIntent());
            startActivity(app.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK | Intent.FLAG_ACTIVITY_NO_ANIMATION));
        }
        finish();
    }

    /** Brings the open app to the front, and answers whether there is one. */
    boolean bringBackApp() {
        for (ActivityManager.AppTask task : getSystemService(ActivityManager.class).getAppTasks()) {
            ActivityManager.RecentTaskInfo info = task.getTaskInfo();
            // Tasks without an activity are only listed among the recent apps.
            if (info.id == getTaskId() || info.numActivities == 0) continue;
            task.moveToFront();
            return true;
        }
        return false;
    }
}
