package app.talvora.fences;

import android.app.PendingIntent;
import android.app.job.JobInfo;
import android.app.job.JobScheduler;
import android.content.ComponentName;
import android.content.Context;
import android.content.Intent;
import android.location.LocationManager;
import android.os.Build;
import app.talvora.http.Desk;
import app.talvora.http.HttpExchange;
import app.talvora.http.HttpRequest;
import java.io.IOException;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import java.time.Instant;
import java.util.HashMap;
import java.util.HashSet;
import java.util.Iterator;
import java.util.Map;
import java.util.Set;
import java.util.concurrent.ConcurrentHashMap;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** The watch over fences: the phone looks after them, whether the app runs or not, and what they bring about is sent. */
final class FenceWatch {

    private static final int JOB = 1;
    private static final int TIME_LIMIT = 30_000;
    private static final long FOR_EVER = -1;

    /**
     * The fences that the phone watches for certain. It forgets them when it restarts and when people stop the app, and both
     * end this process.
     */
    private static final Set<String> watched = ConcurrentHashMap.newKeySet();

    private final Context context;
    final Fences fences;

    FenceWatch(Context context) {
        this.context = context;
        fences = new Fences(context.getFilesDir());
    }

    void replace(String group, JSONArray wanted) throws IOException, JSONException {
        JSONArray earlier = fences.read(group);
        fences.replace(group, wanted);
        Set<String> stay = new HashSet<>();
        for (int place = 0; place < wanted.length(); place++) stay.add(nameOf(group, wanted.getJSONObject(place)));
        for (int place = 0; place < earlier.length(); place++) {
            JSONObject fence = earlier.getJSONObject(place);
            if (stay.contains(nameOf(group, fence))) continue;
            locations().removeProximityAlert(alert(group, fence));
            watched.remove(nameOf(group, fence));
        }
        watch(group);
    }

    /** Has all fences watched, after a restart of the phone or an update of the app. */
    void watchAll() throws IOException, JSONException {
        JSONArray groups = fences.readGroups();
        for (int place = 0; place < groups.length(); place++) watch(groups.getString(place));
    }

    private void watch(String group) throws IOException, JSONException {
        JSONArray all = fences.read(group);
        for (int place = 0; place < all.length(); place++) {
            JSONObject fence = all.getJSONObject(place);
            if (watched.contains(nameOf(group, fence))) continue;
            fences.watchAnew(group, fence.getString("id"), Instant.now());
            PendingIntent alert = alert(group, fence);
            float radius = (float) fence.getDouble("radius");
            // The alert may still be there from an earlier run.
            locations().removeProximityAlert(alert);
            locations().addProximityAlert(fence.getDouble("latitude"), fence.getDouble("longitude"), radius, FOR_EVER, alert);
            watched.add(nameOf(group, fence));
        }
    }

    private LocationManager locations() {
        return (LocationManager) context.getSystemService(Context.LOCATION_SERVICE);
    }

    private static String nameOf(String group, JSONObject fence) throws JSONException {
        return group + " " + fence.getString("id") + " " + Fences.placeOf(fence);
    }

    /** The alert of a fence. Its action tells one fence from the others. */
    private PendingIntent alert(String group, JSONObject fence) throws JSONException {
        Intent crossing = new Intent(context, FenceReceiver.class);
        crossing.setAction(group + " " + fence.getString("id"));
        // The alert can be changed, since Android writes the direction into it.
        int mutable = Build.VERSION.SDK_INT >= Build.VERSION_CODES.S ? PendingIntent.FLAG_MUTABLE : 0;
        return PendingIntent.getBroadcast(context, 0, crossing, PendingIntent.FLAG_UPDATE_CURRENT | mutable);
    }

    void cross(String action, boolean isEntering) throws IOException, JSONException {
        String[] names = action.split(" ", 2);
        if (fences.cross(names[0], names[1], isEntering, Instant.now())) sendLater();
    }

    /** Has the requests sent as soon as there is a network, also after a restart. */
    void sendLater() {
        JobInfo.Builder job = new JobInfo.Builder(JOB, new ComponentName(context, FenceJob.class));
        job.setRequiredNetworkType(JobInfo.NETWORK_TYPE_ANY);
        job.setPersisted(true);
        ((JobScheduler) context.getSystemService(Context.JOB_SCHEDULER_SERVICE)).schedule(job.build());
    }

    /** Sends the requests. Answers false when that has to be tried again. */
    boolean send() throws IOException, JSONException {
        Desk desk = new Desk(context);
        return fences.send(request -> {
            Map<String, String> headers = new HashMap<>();
            JSONObject given = request.getJSONObject("headers");
            for (Iterator<String> names = given.keys(); names.hasNext(); ) {
                String name = names.next();
                headers.put(name, given.getString(name));
            }
            byte[] body = request.getString("body").getBytes(StandardCharsets.UTF_8);
            HttpRequest post = new HttpRequest("POST", new URL(request.getString("url")), headers, body);
            return new HttpExchange(desk, HttpExchange.ElsewhereMode.FAILS, TIME_LIMIT).run(post).status;
        }, Instant.now());
    }
}
