package app.talvora.store;

import static app.talvora.Checks.same;

import android.content.Context;
import androidx.appcompat.app.AppCompatActivity;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import java.io.File;
import java.util.concurrent.CompletableFuture;

public class BoxesCheck {

    public static void run(File folder) throws Exception {
        Context phone = new AppCompatActivity() {
            @Override
            public File getFilesDir() {
                return folder;
            }
        };
        String passes = "x".repeat(50_000_000);
        Call writing = new Call(passes);
        open(phone).write(writing);
        // Android may make the activity anew at any time, and its plugins with it.
        Call reading = new Call("");
        open(phone).read(reading);
        same("what the page before was still writing", reading.answer.get().getString("content", "").length(), passes.length());
    }

    private static BoxesPlugin open(Context phone) {
        BoxesPlugin boxes = new BoxesPlugin() {
            @Override
            public Context getContext() {
                return phone;
            }
        };
        boxes.load();
        return boxes;
    }

    private static class Call extends PluginCall {

        final CompletableFuture<JSObject> answer = new CompletableFuture<>();

        Call(String content) {
            super(null, "", "", "", new JSObject().put("box", "trips").put("name", "passes").put("content", content));
        }

        @Override
        public void resolve(JSObject data) {
            answer.complete(data);
        }

        @Override
        public void resolve() {}
    }
}
