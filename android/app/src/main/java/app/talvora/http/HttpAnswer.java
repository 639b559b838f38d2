package app.talvora.http;

import java.net.URL;
import java.util.Map;

public class HttpAnswer {

    /** The address that the answer has come from, after all redirects. */
    final URL url;
    public final int status;
    final String statusText;
    /** The headers, by their names in lower case. */
    final Map<String, String> headers;
    final byte[] body;

    HttpAnswer(URL url, int status, String statusText, Map<String, String> headers, byte[] body) {
        this.url = url;
        this.status = status;
        this.statusText = statusText;
        this.headers = headers;
        this.body = body;
    }
}
