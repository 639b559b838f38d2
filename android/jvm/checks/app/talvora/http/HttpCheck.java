package app.talvora.http;

import static app.talvora.Checks.same;

import android.content.ContextWrapper;
import android.content.pm.ApplicationInfo;
import java.io.IOException;
import java.io.InputStream;
import java.net.HttpURLConnection;
import java.net.ServerSocket;
import java.net.Socket;
import java.net.SocketTimeoutException;
import java.net.URL;
import java.util.Collections;
import java.util.concurrent.atomic.AtomicInteger;

public class HttpCheck {

    public static void run() throws Exception {
        Desk desk = new Tunnel();
        AtomicInteger payments = new AtomicInteger();
        try (ServerSocket server = new ServerSocket(0)) {
            new Thread(() -> takeWithoutAnswer(server, payments)).start();
            URL url = new URL("http://127.0.0.1:" + server.getLocalPort());
            HttpRequest payment = new HttpRequest("POST", url, Collections.emptyMap(), new byte[] { '!' });
            new HttpExchange(desk, HttpExchange.ElsewhereMode.FAILS, 10_000).run(payment);
            throw new AssertionError("A payment without an answer should fail");
        } catch (IOException unanswered) {
            same("payments when the connection comes late, and breaks", payments, 1);
        }
    }

    /** People are in a tunnel when they send something, and come out of it. */
    private static class Tunnel extends Desk {

        private boolean isOver;

        Tunnel() {
            super(
                new ContextWrapper(null) {
                    @Override
                    public ApplicationInfo getApplicationInfo() {
                        return new ApplicationInfo();
                    }
                }
            );
        }

        @Override
        HttpURLConnection open(URL url) throws IOException {
            if (isOver) return super.open(url);
            isOver = true;
            return new HttpURLConnection(url) {
                @Override
                public void connect() throws IOException {
                    throw new SocketTimeoutException();
                }

                @Override
                public void disconnect() {}

                @Override
                public boolean usingProxy() {
                    return false;
                }
            };
        }
    }

    private static void takeWithoutAnswer(ServerSocket server, AtomicInteger payments) {
        while (!server.isClosed()) {
            try (Socket connection = server.accept()) {
                InputStream in = connection.getInputStream();
                for (int letter = 0; letter != '!' && letter >= 0; ) letter = in.read();
                payments.incrementAndGet();
            } catch (IOException closed) {
                // Nobody pays any more.
            }
        }
    }
}
