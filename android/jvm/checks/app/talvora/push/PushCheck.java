package app.talvora.push;

import static app.talvora.Checks.same;

import android.content.SharedPreferences;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import java.io.File;
import java.lang.reflect.Proxy;
import java.nio.charset.StandardCharsets;
import java.nio.file.Files;
import org.json.JSONArray;
import org.json.JSONObject;

public class PushCheck {

    /** The phone starts this service for each message. */
    private static class Service extends HuaweiMessages {

        private final File folder;
        private int badge;

        Service(File folder) {
            this.folder = folder;
        }

        @Override
        public File getFilesDir() {
            return folder;
        }

        @Override
        public SharedPreferences getSharedPreferences(String name, int mode) {
            Object editor = play(SharedPreferences.Editor.class, (self, method, given) -> {
                if (method.getName().equals("putInt")) badge = (int) given[1];
                return method.getName().equals("apply") ? null : self;
            });
            return (SharedPreferences) play(SharedPreferences.class, (self, method, given) ->
                method.getName().equals("edit") ? editor : badge
            );
        }

        private static Object play(Class<?> type, java.lang.reflect.InvocationHandler handler) {
            return Proxy.newProxyInstance(type.getClassLoader(), new Class<?>[] { type }, handler);
        }
    }

    public static void run(File folder) throws Exception {
        Service service = new Service(folder);
        String data = "{\"title\":\"Your gate has changed\",\"_msg\":\"Now C36\",\"_mId\":\"m1\",\"notificationSection\":{\"body\":\"C36\"}}";
        PushMessagesPlugin.receiveMessage(service, new JSONObject(data));
        same("the badge", service.badge, 1);
        for (File file : folder.listFiles()) {
            String content = new String(Files.readAllBytes(file.toPath()), StandardCharsets.ISO_8859_1);
            same("what can be read in " + file.getName(), content.matches("(?s).*(gate|title|m1|C36).*"), false);
        }

        // Each start of the app reads the file anew.
        new PushEvents(folder).readWaiting();
        JSONArray waiting = new PushEvents(folder).readWaiting();
        same("the messages after two restarts", waiting.length(), 1);
        JSONObject message = waiting.getJSONObject(0);
        same("its place", message.getJSONObject("data").getJSONObject("notificationSection").getString("body"), "C36");
        same("that it has waited", message.getBoolean("hasWaited"), true);
        new PushEvents(folder).remove(message.getString("id"));
        same("what the app has taken", new PushEvents(folder).readWaiting(), "[]");

        service.onNewToken("old");
        service.onNewToken("new");
        JSONArray tokens = new PushEvents(folder).readWaiting();
        same("the tokens", tokens.length() + tokens.getJSONObject(0).getString("token"), "1new");

        PushMessagesPlugin.receiveMessage(service, new JSONObject("{\"_mId\":\"m2\"}"));
        same("the badge after a message without a text", service.badge, 1);

        PushMessagesPlugin page = new PushMessagesPlugin();
        page.start(new PluginCall(null, "", "", "", new JSObject()) {
            @Override
            public void reject(String message, Exception noBridge) {}
        });
        page.handleOnStop();
        PushMessagesPlugin.receiveMessage(service, new JSONObject(data));
        page.handleOnStart();
        PushMessagesPlugin.receiveMessage(service, new JSONObject(data));
        page.handleOnDestroy();
        JSONArray all = new PushEvents(folder).readWaiting();
        same("the message to an app in the background has waited", all.getJSONObject(all.length() - 2).getBoolean("hasWaited"), true);
        same("the one to an app in sight", all.getJSONObject(all.length() - 1).getBoolean("hasWaited"), false);
        same("the badge after both", service.badge, 2);

        JSONObject tap = new JSONObject().put("kind", "tap");
        same("a tap", new PushEvents(folder).keep("tapped", tap), true);
        same("the same one, after a start from the recent apps", new PushEvents(folder).keep("tapped", tap), false);
    }
}
