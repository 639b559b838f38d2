package app.talvora.http;

import app.talvora.Streams;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.SocketTimeoutException;
import java.net.URL;
import java.time.Duration;
import java.util.Arrays;
import java.util.Collections;
import java.util.List;
import java.util.Locale;
import java.util.Map;
import java.util.TreeMap;

/** Sends one request and follows the server's redirects, as a browser does. */
public class HttpExchange {

    /** What becomes of a request that another origin is to answer. Java would take its headers along, with their tokens. */
    public enum ElsewhereMode {
        FAILS,
        GOES_WITHOUT_HEADERS,
    }

    /**
     * How long connecting to one address may take, in milliseconds. Android tries a server's addresses one after the other, and in some
     * networks those of IPv6 never answer.
     */
    static final int CONNECTING_LIMIT = 8000;

    /** How long connecting is tried. Pages wait as long for an answer. */
    private static final Duration PATIENCE = Duration.ofSeconds(30);

    private static final int MOST_REDIRECTS = 20;
    private static final List<Integer> REDIRECTS = Arrays.asList(301, 302, 303, 307, 308);

    private final Desk desk;
    private final ElsewhereMode elsewhere;
    private final int timeLimit;
    private volatile HttpURLConnection connection;
    private volatile boolean isCancelled;

    /** Makes an exchange. The limit, in milliseconds, holds for each wait. */
    public HttpExchange(Desk desk, ElsewhereMode elsewhere, int timeLimit) {
        this.desk = desk;
        this.elsewhere = elsewhere;
        this.timeLimit = timeLimit;
    }

    /**
     * Sends the request and waits for the whole answer. Fails when there is no connection, and when the exchange is cancelled.
     */
    public HttpAnswer run(HttpRequest request) throws IOException {
        HttpRequest next = request;
        for (int redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
            HttpAnswer answer = send(next);
            String place = answer.headers.get("location");
            if (place == null || !REDIRECTS.contains(answer.status)) return answer;
            next = follow(next, answer.status, new URL(next.url, place));
        }
        throw new IOException("The server leads in circles");
    }

    private HttpRequest follow(HttpRequest request, int status, URL place) throws IOException {
        boolean staysHere = originOf(place).equals(originOf(request.url));
        if (!staysHere && elsewhere == ElsewhereMode.FAILS) throw new IOException("The server leads to another origin");
        Map<String, String> headers = staysHere ? request.headers : Collections.emptyMap();
        boolean asksAnew = status == 303 ? !request.method.equals("HEAD") : status < 303 && request.method.equals("POST");
        if (asksAnew) return new HttpRequest("GET", place, headers, null);
        return new HttpRequest(request.method, place, headers, request.body);
    }

    /** Breaks the exchange off, from any thread. */
    public void cancel() {
        isCancelled = true;
        HttpURLConnection running = connection;
        if (running != null) running.disconnect();
    }

    private HttpAnswer send(HttpRequest request) throws IOException {
        try {
            HttpURLConnection connection = connect(request);
            if (request.body != null) {
                try (OutputStream out = connection.getOutputStream()) {
                    out.write(request.body);
                }
            }
            return readAnswer(request.url, connection);
        } finally {
            connection = null;
        }
    }

    /** Connects to the server, again and again for a while: people may be in a lift or a tunnel, and nothing has been sent yet. */
    private HttpURLConnection connect(HttpRequest request) throws IOException {
        long start = System.nanoTime();
        while (true) {
            HttpURLConnection next = prepare(request);
            connection = next;
            if (isCancelled) throw new IOException("Cancelled");
            try {
                next.connect();
                return next;
            } catch (SocketTimeoutException unreachable) {
                if (System.nanoTime() - start > PATIENCE.toNanos()) throw unreachable;
            }
        }
    }

    private HttpURLConnection prepare(HttpRequest request) throws IOException {
        HttpURLConnection connection = desk.open(request.url);
        connection.setInstanceFollowRedirects(false);
        connection.setUseCaches(false);
        connection.setConnectTimeout(CONNECTING_LIMIT);
        connection.setReadTimeout(timeLimit);
        connection.setRequestMethod(request.method);
        connection.setRequestProperty("Accept", "*/*");
        request.headers.forEach(connection::setRequestProperty);
        if (request.body != null) {
            if (!request.headers.containsKey("Content-Type")) {
                connection.setRequestProperty("Content-Type", "text/plain;charset=UTF-8");
            }
            connection.setDoOutput(true);
            // Without a fixed length, Java sends the request again when the connection breaks, and people pay twice.
            connection.setFixedLengthStreamingMode(request.body.length);
        }
        return connection;
    }

    private static HttpAnswer readAnswer(URL url, HttpURLConnection connection) throws IOException {
        int status = connection.getResponseCode();
        Map<String, String> headers = new TreeMap<>();
        connection.getHeaderFields().forEach((name, values) -> {
            // The status line has no name.
            if (name != null) headers.put(name.toLowerCase(Locale.ROOT), String.join(", ", values));
        });
        String statusText = connection.getResponseMessage();
        try (InputStream in = status < 400 ? connection.getInputStream() : connection.getErrorStream()) {
            // An answer without a body has no stream.
            byte[] body = in == null ? new byte[0] : Streams.readAll(in);
            return new HttpAnswer(url, status, statusText == null ? "" : statusText, headers, body);
        }
    }

    private static String originOf(URL url) {
        int port = url.getPort() < 0 ? url.getDefaultPort() : url.getPort();
        return (url.getProtocol() + "://" + url.getHost() + ":" + port).toLowerCase(Locale.ROOT);
    }
}
