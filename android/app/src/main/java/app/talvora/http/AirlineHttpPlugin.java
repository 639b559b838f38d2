package app.talvora.http;

import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.IOException;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import java.util.Base64;
import java.util.HashMap;
import java.util.Iterator;
import java.util.Map;
import java.util.TreeMap;
import java.util.concurrent.ConcurrentHashMap;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.LinkedBlockingQueue;
import java.util.concurrent.ThreadPoolExecutor;
import java.util.concurrent.TimeUnit;
import org.json.JSONArray;
import org.json.JSONException;

@CapacitorPlugin(name = "AirlineHttp")
public class AirlineHttpPlugin extends Half {

    private static final int CONNECTIONS_PER_HOST = 10;
    /**
     * How long a request may take, in milliseconds. Pages call off what takes too long by themselves, much earlier; but one
     * that is reloaded can't any more.
     */
    private static final int TIME_LIMIT = 300_000;

    private final Map<String, StringBuilder> pieces = new HashMap<>();
    private final Map<String, HttpExchange> running = new ConcurrentHashMap<>();
    private final Map<String, ExecutorService> origins = new HashMap<>();
    private Desk desk;

    @Override
    public void load() {
        desk = new Desk(getContext());
    }

    @PluginMethod
    public void addToBody(PluginCall call) {
        pieces.computeIfAbsent(call.getString("id"), none -> new StringBuilder()).append(call.getString("text"));
        call.resolve();
    }

    @PluginMethod
    public void send(PluginCall call) {
        StringBuilder brought = pieces.remove(call.getString("id"));
        exchange(call, HttpExchange.ElsewhereMode.FAILS, exchange -> {
            HttpAnswer answer = exchange.run(readRequest(call, brought));
            JSObject headers = new JSObject();
            answer.headers.forEach(headers::put);
            // Browsers keep this header from pages.
            headers.remove("set-cookie");
            return new JSObject()
                .put("status", answer.status)
                .put("statusText", answer.statusText)
                .put("headers", headers)
                // Browsers keep a byte order mark from pages, too.
                .put("text", new String(answer.body, StandardCharsets.UTF_8).replaceFirst("^\uFEFF", ""));
        });
    }

    @PluginMethod
    public void fetchFile(PluginCall call) {
        exchange(call, HttpExchange.ElsewhereMode.GOES_WITHOUT_HEADERS, exchange -> {
            HttpAnswer answer = exchange.run(new HttpRequest("GET", new URL(call.getString("url")), readHeaders(call), null));
            return new JSObject()
                .put("status", answer.status)
                .put("type", answer.headers.get("content-type"))
                .put("content", Base64.getEncoder().encodeToString(answer.body));
        });
    }

    @PluginMethod
    public void cancel(PluginCall call) {
        String id = call.getString("id");
        pieces.remove(id);
        HttpExchange exchange = running.remove(id);
        if (exchange != null) exchange.cancel();
        call.resolve();
    }

    private interface Conversation {
        JSObject run(HttpExchange exchange) throws Exception;
    }

    private void exchange(PluginCall call, HttpExchange.ElsewhereMode elsewhere, Conversation conversation) {
        String id = call.getString("id");
        HttpExchange exchange = new HttpExchange(desk, elsewhere, TIME_LIMIT);
        running.put(id, exchange);
        answer(call, threadsFor(call.getString("url")), () -> {
            try {
                return conversation.run(exchange);
            } finally {
                running.remove(id);
            }
        });
    }

    private ExecutorService threadsFor(String url) {
        String origin = url.replaceFirst("(?<=[^/:])/.*", "");
        return origins.computeIfAbsent(origin, none -> {
            ThreadPoolExecutor threads = new ThreadPoolExecutor(
                CONNECTIONS_PER_HOST,
                CONNECTIONS_PER_HOST,
                30,
                TimeUnit.SECONDS,
                new LinkedBlockingQueue<>()
            );
            threads.allowCoreThreadTimeOut(true);
            return threads;
        });
    }

    private static HttpRequest readRequest(PluginCall call, StringBuilder brought) throws JSONException, IOException {
        Map<String, String> headers = readHeaders(call);
        Object content = brought == null ? call.getData().opt("body") : brought;
        byte[] body = null;
        if (content instanceof JSONArray) {
            FormBody form = new FormBody((JSONArray) content);
            headers.put("Content-Type", form.type());
            body = form.content();
        } else if (content != null) {
            body = content.toString().getBytes(StandardCharsets.UTF_8);
        }
        return new HttpRequest(call.getString("method"), new URL(call.getString("url")), headers, body);
    }

    static Map<String, String> readHeaders(PluginCall call) {
        Map<String, String> headers = new TreeMap<>(String.CASE_INSENSITIVE_ORDER);
        JSObject given = call.getObject("headers");
        for (Iterator<String> names = given.keys(); names.hasNext(); ) {
            String name = names.next();
            headers.put(name, given.getString(name));
        }
        return headers;
    }
}
