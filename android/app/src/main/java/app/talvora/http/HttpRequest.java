package app.talvora.http;

import java.net.URL;
import java.util.Map;
import java.util.TreeMap;

public class HttpRequest {

    final String method;
    final URL url;
    final Map<String, String> headers = new TreeMap<>(String.CASE_INSENSITIVE_ORDER);
    /** The body; null for none. */
    final byte[] body;

    public HttpRequest(String method, URL url, Map<String, String> headers, byte[] body) {
        this.method = method;
        this.url = url;
        this.headers.putAll(headers);
        this.body = body;
    }
}
