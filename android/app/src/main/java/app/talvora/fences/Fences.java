package app.talvora.fences;

import app.talvora.store.SecretFile;
import java.io.File;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.time.Duration;
import java.time.Instant;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/**
 * The fences, whether people are inside of each, and what is still to be sent: over restarts, and where nobody else can read it,
 * since requests may hold a token.
 */
public final class Fences {

    /** Sends a request and answers the server's status. Fails when no server could be reached. */
    public interface Sender {
        int send(JSONObject request) throws IOException, JSONException;
    }

    private interface Change<Result> {
        Result of(JSONObject state) throws JSONException;
    }

    private static final String CROSSING_TIME = "{crossing_time}";
    private static final int LONGEST_LOG = 50;
    /** How long people count as inside already, once a fence is watched anew. The phone may take a while to tell so. */
    private static final Duration SETTLING = Duration.ofHours(1);
    /** How long a request is tried. What couldn't be sent for so long helps nobody any more. */
    private static final Duration PATIENCE = Duration.ofDays(1);

    private static final Object CHANGING = new Object();
    private static final Object SENDING = new Object();

    private final SecretFile file;

    public Fences(File folder) {
        file = new SecretFile(new File(folder, "fences"));
    }

    /** Puts fences in the place of those that the group had. */
    public void replace(String group, JSONArray fences) throws IOException, JSONException {
        change(state -> {
            JSONArray kept = new JSONArray();
            for (int place = 0; place < fences.length(); place++) {
                JSONObject fence = fences.getJSONObject(place);
                JSONObject earlier = find(state, group, fence.getString("id"));
                boolean isSame = earlier != null && placeOf(earlier.getJSONObject("fence")).equals(placeOf(fence));
                kept.put((isSame ? earlier : new JSONObject()).put("fence", fence));
            }
            return state.getJSONObject("groups").put(group, kept);
        });
    }

    /** A text for a fence's circle. It differs when the circle does. */
    static String placeOf(JSONObject fence) throws JSONException {
        return fence.getDouble("latitude") + " " + fence.getDouble("longitude") + " " + fence.getDouble("radius");
    }

    public JSONArray read(String group) throws IOException, JSONException {
        JSONArray fences = new JSONArray();
        JSONArray kept = read().getJSONObject("groups").optJSONArray(group);
        for (int place = 0; kept != null && place < kept.length(); place++) fences.put(kept.getJSONObject(place).get("fence"));
        return fences;
    }

    public JSONArray readGroups() throws IOException, JSONException {
        JSONArray names = read().getJSONObject("groups").names();
        return names == null ? new JSONArray() : names;
    }

    /** The log: when which group was entered or left, and what came of it. */
    public JSONArray readLog() throws IOException, JSONException {
        return read().getJSONArray("log");
    }

    /** Notes that the phone begins to watch a fence, and doesn't know where people are. */
    public void watchAnew(String group, String id, Instant time) throws IOException, JSONException {
        change(state -> find(state, group, id).put("watchedSince", time.toEpochMilli()));
    }

    /** Notes that somebody has crossed a fence. Answers whether there is something to send. */
    public boolean cross(String group, String id, boolean isEntering, Instant time) throws IOException, JSONException {
        return change(state -> {
            JSONObject kept = find(state, group, id);
            if (kept == null) return false;
            boolean isSettling = time.toEpochMilli() - kept.optLong("watchedSince") < SETTLING.toMillis();
            if (isEntering && isSettling && kept.optBoolean("isInside")) return false;
            kept.put("isInside", isEntering);
            return prepare(state, group, id, isEntering, time);
        });
    }

    /** Does what happens when people cross a fence, wherever they are. For testers. */
    public boolean simulate(String group, String id, boolean isEntering, Instant time) throws IOException, JSONException {
        return change(state -> prepare(state, group, id, isEntering, time));
    }

    private static boolean prepare(JSONObject state, String group, String id, boolean isEntering, Instant time)
        throws JSONException {
        JSONObject kept = find(state, group, id);
        JSONObject request = kept == null ? null : kept.getJSONObject("fence").optJSONObject(isEntering ? "onEnter" : "onExit");
        String event = time + " " + group + " " + (isEntering ? "enter" : "exit");
        if (request == null) {
            log(state, event, "nothing to send");
            return false;
        }
        JSONObject filled = new JSONObject()
            .put("url", request.getString("url"))
            .put("headers", request.getJSONObject("headers"))
            .put("body", request.getString("body").replace(CROSSING_TIME, time.toString()));
        state
            .getJSONArray("waiting")
            .put(new JSONObject().put("event", event).put("time", time.toEpochMilli()).put("request", filled));
        return true;
    }

    /** Sends all that waits, the oldest first. Answers false when the network fails, and it has to be tried again. */
    public boolean send(Sender sender, Instant now) throws IOException, JSONException {
        synchronized (SENDING) {
            for (JSONObject next; (next = read().getJSONArray("waiting").optJSONObject(0)) != null; ) {
                String outcome;
                try {
                    outcome = String.valueOf(sender.send(next.getJSONObject("request")));
                } catch (IOException offline) {
                    if (now.toEpochMilli() - next.getLong("time") < PATIENCE.toMillis()) return false;
                    outcome = "not sent";
                }
                finish(next.getString("event"), outcome);
            }
            return true;
        }
    }

    private void finish(String event, String outcome) throws IOException, JSONException {
        change(state -> {
            log(state, event, outcome);
            return state.getJSONArray("waiting").remove(0);
        });
    }

    private static void log(JSONObject state, String event, String outcome) throws JSONException {
        JSONArray log = state.getJSONArray("log").put(event + ": " + outcome);
        while (log.length() > LONGEST_LOG) log.remove(0);
    }

    private static JSONObject find(JSONObject state, String group, String id) throws JSONException {
        JSONArray kept = state.getJSONObject("groups").optJSONArray(group);
        for (int place = 0; kept != null && place < kept.length(); place++) {
            JSONObject entry = kept.getJSONObject(place);
            if (entry.getJSONObject("fence").getString("id").equals(id)) return entry;
        }
        return null;
    }

    private JSONObject read() throws IOException, JSONException {
        byte[] content = file.read();
        if (content != null) return new JSONObject(new String(content, StandardCharsets.UTF_8));
        return new JSONObject().put("groups", new JSONObject()).put("waiting", new JSONArray()).put("log", new JSONArray());
    }

    private <Result> Result change(Change<Result> change) throws IOException, JSONException {
        synchronized (CHANGING) {
            JSONObject state = read();
            Result result = change.of(state);
            file.write(state.toString().getBytes(StandardCharsets.UTF_8));
            return result;
        }
    }
}
