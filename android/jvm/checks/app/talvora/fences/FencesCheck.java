package app.talvora.fences;

import static app.talvora.Checks.same;

import java.io.File;
import java.io.IOException;
import java.time.Duration;
import java.time.Instant;
import java.util.ArrayList;
import java.util.List;
import org.json.JSONArray;
import org.json.JSONObject;

public class FencesCheck {

    private static final Instant NOON = Instant.parse("2026-03-01T12:00:00Z");

    private static JSONArray fencesWith(String token) throws Exception {
        JSONObject request = new JSONObject()
            .put("url", "https://hub.example/arrivals")
            .put("headers", new JSONObject().put("token", token))
            .put("body", "{\"at\":\"{crossing_time}\"}");
        JSONObject fence = new JSONObject().put("id", "ABC123|QVZ").put("latitude", 51.5).put("longitude", 0.1).put("radius", 2000);
        return new JSONArray().put(fence.put("onEnter", request));
    }

    public static void run(File folder) throws Exception {
        List<String> sent = new ArrayList<>();
        Fences.Sender network = request -> {
            sent.add(request.getJSONObject("headers").getString("token") + " " + request.getString("body"));
            return 200;
        };
        Fences.Sender none = request -> {
            throw new IOException("No network");
        };
        new Fences(folder).replace("trips", fencesWith("first"));
        new Fences(folder).watchAnew("trips", "ABC123|QVZ", NOON);
        same("entering", new Fences(folder).cross("trips", "ABC123|QVZ", true, NOON), true);
        same("sending without a network", new Fences(folder).send(none, NOON), false);
        same("sending it again after a restart", new Fences(folder).send(network, NOON), true);
        same("what was sent", sent, "[first {\"at\":\"2026-03-01T12:00:00Z\"}]");
        new Fences(folder).send(network, NOON);
        same("how often", sent.size(), 1);

        // The app sets its fences at each start, and the phone then tells again that people are inside.
        new Fences(folder).replace("trips", fencesWith("second"));
        Instant later = NOON.plus(Duration.ofHours(3));
        new Fences(folder).watchAnew("trips", "ABC123|QVZ", later);
        same("a fence set again", new Fences(folder).cross("trips", "ABC123|QVZ", true, later.plusSeconds(60)), false);

        same("leaving, for which there is no request", new Fences(folder).cross("trips", "ABC123|QVZ", false, later), false);
        same("coming back", new Fences(folder).cross("trips", "ABC123|QVZ", true, later), true);
        new Fences(folder).send(network, later);
        same("the newest request", sent.get(1).startsWith("second "), true);

        new Fences(folder).cross("trips", "ABC123|QVZ", false, later);
        new Fences(folder).cross("trips", "ABC123|QVZ", true, later);
        same("what is too old to be sent", new Fences(folder).send(none, later.plus(Duration.ofDays(2))), true);
        JSONArray log = new Fences(folder).readLog();
        same("the log", log.getString(log.length() - 1), later + " trips enter: not sent");
    }
}
