package app.talvora.web;

import android.app.Activity;
import android.content.Intent;
import android.os.Bundle;
import app.talvora.MainActivity;

/**
 * The activity that the browser's tab leads to when people have signed in. It is never seen: the app comes back, and the tab
 * closes.
 */
public class TabEndActivity extends Activity {

    @Override
    protected void onCreate(Bundle state) {
        super.onCreate(state);
        WebAuthenticationPlugin.arrive(getIntent().getData());
        int flags = Intent.FLAG_ACTIVITY_CLEAR_TOP | Intent.FLAG_ACTIVITY_SINGLE_TOP;
        startActivity(new Intent(this, MainActivity.class).addFlags(flags));
        finish();
    }
}
