package app.talvora.fences;

import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;

/** The receiver that sets fences anew: the phone forgets all of them when it restarts, and when the app is updated. */
public class FenceRestartReceiver extends BroadcastReceiver {

    @Override
    public void onReceive(Context context, Intent intent) {
        FenceReceiver.inBackground(this, () -> new FenceWatch(context).watchAll());
    }
}
