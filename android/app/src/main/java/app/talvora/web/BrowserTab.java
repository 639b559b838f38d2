package app.talvora.web;

import android.app.Activity;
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

    /**
     * Opens a tab, or the browser itself where it has no such tabs. Fails on phones without a browser. Without a colour, the tab has the
     * browser's own.
     */
    static void open(Activity activity, String url, String toolbarColor) {
        String browser = findBrowser(activity);
        if (browser == null) {
            activity.startActivity(inBrowser(Uri.parse(url)));
            return;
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

    /** The selector leaves only browsers: they open any address. By this one alone, the app would get its own links back. */
    private static Intent inBrowser(Uri address) {
        Intent opening = new Intent(Intent.ACTION_VIEW, address).addCategory(Intent.CATEGORY_BROWSABLE);
        Uri anyAddress = Uri.fromParts("http", "", null);
        opening.setSelector(new Intent(Intent.ACTION_VIEW, anyAddress).addCategory(Intent.CATEGORY_BROWSABLE));
        return opening;
    }

    private BrowserTab() {}
}
