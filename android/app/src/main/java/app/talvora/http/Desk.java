package app.talvora.http;

import android.content.Context;
import android.content.pm.ApplicationInfo;
import android.webkit.CookieManager;
import java.io.IOException;
import java.net.HttpURLConnection;
import java.net.URL;

/**
 * Opens connections. For a debug build, the airline's hosts below "localhost" are played at the developer's desk. Java doesn't find
 * them there, and the stand-in airline knows a phone by the cookie of its page.
 */
public class Desk {

    private final boolean isAtDesk;

    public Desk(Context context) {
        isAtDesk = (context.getApplicationInfo().flags & ApplicationInfo.FLAG_DEBUGGABLE) != 0;
    }

    HttpURLConnection open(URL url) throws IOException {
        if (!isAtDesk || !url.getHost().endsWith(".localhost")) return (HttpURLConnection) url.openConnection();
        URL played = new URL(url.getProtocol(), "127.0.0.1", url.getPort(), url.getFile());
        HttpURLConnection connection = (HttpURLConnection) played.openConnection();
        connection.setRequestProperty("Host", url.getAuthority());
        String cookies = CookieManager.getInstance().getCookie(url.toString());
        if (cookies != null) connection.setRequestProperty("Cookie", cookies);
        return connection;
    }
}
