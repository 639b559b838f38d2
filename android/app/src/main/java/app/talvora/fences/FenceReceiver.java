package app.talvora.fences;

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.location.LocationManager;
import java.io.IOException;
import org.json.JSONException;

/** The receiver that hears when people cross a fence. */
public class FenceReceiver extends BroadcastReceiver {

    interface Work {
        void run() throws IOException, JSONException;
    }

    @Override
    public void onReceive(Context context, Intent intent) {
        boolean isEntering = intent.getBooleanExtra(LocationManager.KEY_PROXIMITY_ENTERING, false);
        inBackground(this, () -> new FenceWatch(context).cross(intent.getAction(), isEntering));
    }

    /** Does work on another thread, for which Android waits a few seconds. */
    static void inBackground(BroadcastReceiver receiver, Work work) {
        PendingResult result = receiver.goAsync();
        new Thread(() -> {
            try {
                work.run();
            } catch (IOException | JSONException | RuntimeException refused) {
                // The phone is full, or may not know where it is any more. The app sets its fences again when it starts.
            } finally {
                result.finish();
            }
        }).start();
    }
}
