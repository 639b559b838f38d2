package app.talvora.push;

import app.talvora.store.SecretFile;
import java.io.File;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** The events of the push service, until the app has taken them: over restarts, and where nobody else can read them. */
public final class PushEvents {

    /** How many ids are remembered, since Android brings a tap again when the app starts from the list of recent ones. */
    private static final int MEMORY = 50;

    /** The lock of the file, which service and page use at the same time. */
    private static final Object CHANGING = new Object();

    private final SecretFile file;

    public PushEvents(File folder) {
        file = new SecretFile(new File(folder, "push_events"));
    }

    /** Keeps an event, and answers whether it is a new one. Of several tokens only the last one counts. */
    public boolean keep(String id, JSONObject event) throws IOException, JSONException {
        synchronized (CHANGING) {
            JSONObject content = readFile();
            JSONArray known = content.getJSONArray("known");
            for (int place = 0; place < known.length(); place++) if (known.getString(place).equals(id)) return false;
            boolean isToken = event.getString("kind").equals("token");
            JSONArray waiting = new JSONArray();
            for (JSONObject earlier : eventsOf(content)) {
                if (!isToken || !earlier.getString("kind").equals("token")) waiting.put(earlier);
            }
            known.put(id);
            while (known.length() > MEMORY) known.remove(0);
            writeFile(waiting.put(event.put("id", id)), known);
            return true;
        }
    }

    /** The events that wait, the oldest first. */
    public JSONArray readWaiting() throws IOException, JSONException {
        return readFile().getJSONArray("waiting");
    }

    public void remove(String id) throws IOException, JSONException {
        synchronized (CHANGING) {
            JSONObject content = readFile();
            JSONArray waiting = new JSONArray();
            for (JSONObject event : eventsOf(content)) if (!event.getString("id").equals(id)) waiting.put(event);
            writeFile(waiting, content.getJSONArray("known"));
        }
    }

    private static JSONObject[] eventsOf(JSONObject content) throws JSONException {
        JSONArray waiting = content.getJSONArray("waiting");
        JSONObject[] events = new JSONObject[waiting.length()];
        for (int place = 0; place < events.length; place++) events[place] = waiting.getJSONObject(place);
        return events;
    }

    private JSONObject readFile() throws IOException, JSONException {
        byte[] content = file.read();
        if (content != null) return new JSONObject(new String(content, StandardCharsets.UTF_8));
        return new JSONObject().put("waiting", new JSONArray()).put("known", new JSONArray());
    }

    private void writeFile(JSONArray waiting, JSONArray known) throws IOException, JSONException {
        String content = new JSONObject().put("waiting", waiting).put("known", known).toString();
        file.write(content.getBytes(StandardCharsets.UTF_8));
    }
}
