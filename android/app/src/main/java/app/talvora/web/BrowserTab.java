package app.talvora.web;

import android.app.Activity;
import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.content.pm.ResolveInfo;
import android.graphics.Color;
import android.net.Uri;
import androidx.browser.customtabs.CustomTabColorSchemeParams;
import androidx.browser.customtabs.CustomTabsClient;
import androidx.browser.customtabs.CustomTabsIntent;
import androidx.browser.customtabs.CustomTabsService;
import java.util.ArrayList;
import java.util.List;

/** A tab of the phone's browser, over the app. */
final class BrowserTab {

    /** Opens a tab. Fails on phones without a browser that has such tabs. Without a colour, the tab has the browser's own. */
    static void open(Activity activity, String url, String toolbarColor) {
        String browser = findBrowser(activity);
        if (browser == null) throw new ActivityNotFoundException("No browser of this phone opens tabs for apps");
        CustomTabsIntent.Builder tab = new CustomTabsIntent.Builder()
            .setShowTitle(true)
            .setShareState(CustomTabsIntent.SHARE_STATE_ON)
            .setUrlBarHidingEnabled(false);
        if (toolbarColor != null) {
            // Styles have the alpha at the end, Android in front. No toolbar can be seen through.
            int color = Color.parseColor(toolbarColor.substring(0, 7));
            tab.setDefaultColorSchemeParams(new CustomTabColorSchemeParams.Builder().setToolbarColor(color).build());
        }
        CustomTabsIntent opening = tab.build();
        // The browser is named, or the app would get the addresses of its own links back.
        opening.intent.setPackage(browser);
        opening.launchUrl(activity, Uri.parse(url));
    }

    /** The browser that people have chosen for all links, or else any that has such tabs. */
    private static String findBrowser(Activity activity) {
        List<String> browsers = new ArrayList<>();
        Intent tabs = new Intent(CustomTabsService.ACTION_CUSTOM_TABS_CONNECTION);
        for (ResolveInfo found : activity.getPackageManager().queryIntentServices(tabs, 0)) {
            browsers.add(found.serviceInfo.packageName);
        }
        return CustomTabsClient.getPackageName(activity, browsers);
    }

    private BrowserTab() {}
}
