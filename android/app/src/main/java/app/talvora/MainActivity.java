package app.talvora;

import android.content.Intent;
import android.os.Build;
import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import androidx.core.splashscreen.SplashScreen;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.Plugin;
import java.net.CookieHandler;
import java.util.Arrays;
import java.util.List;

public class MainActivity extends BridgeActivity {

    /** The phone's halves of the ports in src/platform. The official plugins register themselves. */
    public static final List<Class<? extends Plugin>> HALVES = Arrays.asList(
        app.talvora.fences.GeofencesPlugin.class,
        app.talvora.http.AirlineHttpPlugin.class,
        app.talvora.http.CertificatePinningPlugin.class,
        app.talvora.http.FileTransferPlugin.class,
        app.talvora.phone.AirplaneModePlugin.class,
        app.talvora.phone.DeviceBrandPlugin.class,
        app.talvora.phone.DeviceCalendarPlugin.class,
        app.talvora.phone.DevicePermissionsPlugin.class,
        app.talvora.phone.GeolocationPlugin.class,
        app.talvora.phone.HomeShortcutsPlugin.class,
        app.talvora.phone.LaunchScreenPlugin.class,
        app.talvora.phone.LocalAuthenticationPlugin.class,
        app.talvora.phone.LocalNotificationsPlugin.class,
        app.talvora.phone.StoreCommentsPlugin.class,
        app.talvora.phone.TextSizePlugin.class,
        app.talvora.push.BadgePlugin.class,
        app.talvora.push.FlightNotificationsPlugin.class,
        app.talvora.push.PushMessagesPlugin.class,
        app.talvora.store.BoxesPlugin.class,
        app.talvora.store.PreferencesPlugin.class,
        app.talvora.store.SecureKeysPlugin.class,
        app.talvora.web.BackgroundDownloaderPlugin.class,
        app.talvora.web.BrowserPlugin.class,
        app.talvora.web.WebAuthenticationPlugin.class,
        app.talvora.web.WebViewCookiesPlugin.class,
        app.talvora.web.WebViewServiceWorkersPlugin.class,
        app.talvora.web.WebViewsPlugin.class
    );

    public final LaunchScreen launchScreen = new LaunchScreen();

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        boolean isFromHistory = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        // In both cases, Android brings the last link, shortcut or tap again.
        if (isFromHistory || savedInstanceState != null) setIntent(new Intent(this, MainActivity.class));
        // The page never hears of halves that the bridge doesn't know when it starts.
        registerPlugins(HALVES);
        SplashScreen.installSplashScreen(this).setKeepOnScreenCondition(launchScreen);
        super.onCreate(savedInstanceState);
        // Without a bridge, the web view is switched off, or just being updated. Then a text stands there in the place of the
        // page.
        if (getBridge() == null) {
            launchScreen.end();
            return;
        }
        // In both cases, a page may come that knows no halves, and says why the app can't start.
        if (!getBridge().isMinimumWebViewInstalled() || getBridge().getServerUrl() != null) launchScreen.end();
        // Bookings and codes are nobody's business who looks through the recent apps. Pictures of the screen stay possible.
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) setRecentsScreenshotEnabled(false);
        EdgeToEdge.enable(this);
        // Capacitor has given all connections the cookies of web pages, and the app's own requests do without.
        CookieHandler.setDefault(null);
    }
}
