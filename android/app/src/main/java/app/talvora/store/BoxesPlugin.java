package app.talvora.store;

import app.talvora.Half;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.io.IOException;
import java.io.UncheckedIOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.nio.file.StandardCopyOption;
import java.util.Comparator;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;
import java.util.stream.Stream;

/**
 * Boxes of texts that the page has encrypted. Each is a folder, and a "/" in its name makes it one within another: "member/trips" lies
 * beside "member/token".
 */
@CapacitorPlugin(name = "Boxes")
public class BoxesPlugin extends Half {

    /**
     * The one thread that reads and writes, so that everybody finds what was written before: also the page of an activity that Android has
     * made anew meanwhile.
     */
    private static final ExecutorService thread = Executors.newSingleThreadExecutor();
    private Path folder;
    /** Where boxes lie that are just being removed. */
    private Path removed;

    @Override
    public void load() {
        Path files = getContext().getFilesDir().toPath();
        folder = files.resolve("secureTable");
        removed = files.resolve("secureTable.removed");
        // The phone may have been switched off in the middle of a removal.
        thread.execute(this::deleteRemoved);
    }

    private KeptTexts box(PluginCall call) {
        return new KeptTexts(folder.resolve(call.getString("box")));
    }

    @PluginMethod
    public void read(PluginCall call) {
        answer(call, thread, () -> new JSObject().put("content", box(call).read(call.getString("name"))));
    }

    @PluginMethod
    public void has(PluginCall call) {
        answer(call, thread, () -> new JSObject().put("isThere", box(call).has(call.getString("name"))));
    }

    @PluginMethod
    public void readAll(PluginCall call) {
        answer(call, thread, () -> new JSObject().put("contents", new JSArray(box(call).readAll().values())));
    }

    @PluginMethod
    public void write(PluginCall call) {
        answer(call, thread, () -> {
            box(call).write(call.getString("name"), call.getString("content"));
            return null;
        });
    }

    @PluginMethod
    public void remove(PluginCall call) {
        answer(call, thread, () -> {
            box(call).remove(call.getString("name"));
            return null;
        });
    }

    @PluginMethod
    public void removeBoxes(PluginCall call) {
        answer(call, thread, () -> {
            for (File boxes : foldersOf(call.getString("prefix"))) {
                deleteRemoved();
                // All that lies in a folder goes in this one step.
                Files.move(boxes.toPath(), removed, StandardCopyOption.ATOMIC_MOVE);
            }
            deleteRemoved();
            return null;
        });
    }

    @PluginMethod
    public void hasBoxes(PluginCall call) {
        answer(call, thread, () -> {
            boolean areThere = false;
            for (File boxes : foldersOf(call.getString("prefix"))) {
                try (Stream<Path> all = Files.walk(boxes.toPath())) {
                    areThere |= all.anyMatch(path -> path.toFile().isFile() && !path.toString().endsWith(KeptFile.UNFINISHED));
                }
            }
            return new JSObject().put("areThere", areThere);
        });
    }

    /** The folders of all boxes whose names begin alike. */
    private File[] foldersOf(String prefix) {
        int end = prefix.lastIndexOf('/') + 1;
        File within = folder.resolve(prefix.substring(0, end)).toFile();
        if (end == prefix.length()) return within.exists() ? new File[] { within } : new File[0];
        File[] folders = within.listFiles((none, name) -> name.startsWith(prefix.substring(end)));
        return folders == null ? new File[0] : folders;
    }

    private void deleteRemoved() {
        if (!Files.exists(removed)) return;
        try (Stream<Path> all = Files.walk(removed)) {
            // What lies in a folder has to go before it.
            all.sorted(Comparator.reverseOrder()).forEach(path -> path.toFile().delete());
        } catch (IOException | UncheckedIOException unreadable) {
            // Nobody finds these boxes any more, and the next start tries again.
        }
    }
}
