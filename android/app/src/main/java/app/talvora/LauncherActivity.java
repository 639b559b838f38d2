package app.talvora;

import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;

/**
 * The app's icon. It brings back whatever was in front, such as a sign-in in the browser's tab that waits for a code from the mail
 * app: the main activity would close all above it.
 */
public class LauncherActivity extends Activity {

    @Override
    protected void onCreate(Bundle state) {
        super.onCreate(state);
        if (isTaskRoot()) startActivity(new Intent(this, MainActivity.class));
        finish();
    }
}
