package app.talvora.http;

import app.talvora.Half;
import app.talvora.store.KeptFile;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.io.IOException;
import java.net.URL;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;

/** Fetches files into the cache folder, which other apps may read a file of when people share it. */
@CapacitorPlugin(name = "FileTransfer")
public class FileTransferPlugin extends Half {

    private static final int TIME_LIMIT = 60_000;

    private final Executor threads = Executors.newCachedThreadPool();
    private Desk desk;

    @Override
    public void load() {
        desk = new Desk(getContext());
    }

    private File folder() {
        return new File(getContext().getCacheDir(), "documents");
    }

    @PluginMethod
    public void deleteFiles(PluginCall call) {
        answer(call, threads, () -> {
            File[] files = folder().listFiles();
            for (File file : files == null ? new File[0] : files) file.delete();
            return null;
        });
    }

    @PluginMethod
    public void downloadFile(PluginCall call) {
        answer(call, threads, () -> {
            HttpExchange exchange = new HttpExchange(desk, HttpExchange.ElsewhereMode.GOES_WITHOUT_HEADERS, TIME_LIMIT);
            URL url = new URL(call.getString("url"));
            HttpAnswer answer = exchange.run(new HttpRequest("GET", url, AirlineHttpPlugin.readHeaders(call), null));
            if (answer.status < 200 || answer.status > 299) throw new IOException("The server answered " + answer.status);
            // Whoever names the file doesn't choose its folder.
            File file = new File(folder(), new File(call.getString("name")).getName());
            new KeptFile(file).write(answer.body);
            return new JSObject().put("url", answer.url.toString()).put("file", "file://" + file.toURI().getRawPath());
        });
    }
}
