package app.talvora.http;

import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.net.URL;
import java.security.MessageDigest;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;
import javax.net.ssl.HttpsURLConnection;

/** Tells whether a server has the certificate that it should have. Fails when there is none that the phone trusts. */
@CapacitorPlugin(name = "CertificatePinning")
public class CertificatePinningPlugin extends Half {

    private final Executor threads = Executors.newCachedThreadPool();

    @PluginMethod
    public void check(PluginCall call) {
        answer(call, threads, () -> {
            HttpsURLConnection connection = (HttpsURLConnection) new URL(call.getString("url")).openConnection();
            connection.setConnectTimeout(HttpExchange.CONNECTING_LIMIT);
            connection.setReadTimeout(call.getInt("seconds") * 1000);
            connection.setRequestMethod("HEAD");
            // A redirect isn't followed: where it would lead is another server's matter.
            connection.setInstanceFollowRedirects(false);
            try {
                connection.connect();
                byte[] own = connection.getServerCertificates()[0].getEncoded();
                boolean fits = fingerprint(own).equalsIgnoreCase(call.getString("fingerprint"));
                return new JSObject().put("answer", fits ? "CONNECTION_SECURE" : "CONNECTION_NOT_SECURE");
            } finally {
                connection.disconnect();
            }
        });
    }

    private static String fingerprint(byte[] certificate) throws Exception {
        StringBuilder text = new StringBuilder();
        for (byte part : MessageDigest.getInstance("SHA-256").digest(certificate)) text.append(String.format("%02x", part));
        return text.toString();
    }
}
