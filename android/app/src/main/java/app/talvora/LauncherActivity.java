package app.talvora;

import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;
import app.talvora.push.PushTaps;

/**
 * The app's icon. It brings back whatever was in front, such as a sign-in in the browser's tab that waits for a code from the mail
 * app: the main activity would close all above it. Tapped messages come this way, too, and go on to that one.
 */
public class LauncherActivity extends Activity {

    @Override
    protected void onCreate(Bundle state) {
        super.onCreate(state);
        boolean bringsMessage = PushTaps.read(this, getIntent()) != null;
        if (isTaskRoot() || bringsMessage) {
            Intent app = new Intent(this, MainActivity.class);
            if (bringsMessage) app.putExtras(getIntent());
            startActivity(app);
        }
        finish();
    }
}
