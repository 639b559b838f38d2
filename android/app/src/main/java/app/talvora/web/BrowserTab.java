package app.talvora.web;

import android.app.Activity;
import android.content.ActivityNotFoundException;
import android.graphics.Color;
import android.net.Uri;
import androidx.browser.customtabs.CustomTabColorSchemeParams;
import androidx.browser.customtabs.CustomTabsClient;
import androidx.browser.customtabs.CustomTabsIntent;

/** A tab of the phone's browser, over the app. */
final class BrowserTab {

    /** Fails on phones without a browser that has such tabs. Without a colour, the tab has the browser's own. */
    static void open(Activity activity, String url, String toolbarColor) {
        if (CustomTabsClient.getPackageName(activity, null) == null) {
            throw new ActivityNotFoundException("No browser of this phone opens tabs for apps");
        }
        CustomTabsIntent.Builder tab = new CustomTabsIntent.Builder()
            .setShowTitle(true)
            .setShareState(CustomTabsIntent.SHARE_STATE_ON)
            .setUrlBarHidingEnabled(false);
        if (toolbarColor != null) {
            // Styles have the alpha at the end, Android in front. No toolbar can be seen through.
            int color = Color.parseColor(toolbarColor.substring(0, 7));
            tab.setDefaultColorSchemeParams(new CustomTabColorSchemeParams.Builder().setToolbarColor(color).build());
        }
        tab.build().launchUrl(activity, Uri.parse(url));
    }

    private BrowserTab() {}
}
