package app.talvora.web;

import android.app.DownloadManager;
import android.net.Uri;
import android.os.Build;
import android.os.Environment;
import android.webkit.CookieManager;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.util.Iterator;
import java.util.concurrent.Executor;
import java.util.concurrent.Executors;

@CapacitorPlugin(name = "BackgroundDownloader")
public class BackgroundDownloaderPlugin extends Half {

    private static final String DOWNLOADS = Environment.DIRECTORY_DOWNLOADS;
    /**
     * Whether downloads go to the common folder. Before Android 10 people would have to allow that, so they go to the app's
     * own.
     */
    private static final boolean HAS_PUBLIC_FOLDER = Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q;

    private final Executor thread = Executors.newSingleThreadExecutor();

    @PluginMethod
    public void findFolder(PluginCall call) {
        File folder = HAS_PUBLIC_FOLDER
            ? Environment.getExternalStoragePublicDirectory(DOWNLOADS)
            : getContext().getExternalFilesDir(DOWNLOADS);
        if (folder == null) call.reject("The phone has no such folder");
        else call.resolve(new JSObject().put("path", folder.getPath()));
    }

    @PluginMethod
    public void enqueue(PluginCall call) {
        answer(call, thread, () -> {
            String name = call.getString("file_name");
            DownloadManager.Request request = new DownloadManager.Request(Uri.parse(call.getString("url")))
                .setTitle(name)
                .setAllowedOverMetered(call.getBoolean("allow_cellular", true))
                .setNotificationVisibility(DownloadManager.Request.VISIBILITY_VISIBLE_NOTIFY_COMPLETED);
            if (HAS_PUBLIC_FOLDER) request.setDestinationInExternalPublicDir(DOWNLOADS, name);
            else request.setDestinationInExternalFilesDir(getContext(), DOWNLOADS, name);
            JSObject headers = new JSObject(call.getString("headers", "{}"));
            for (Iterator<String> names = headers.keys(); names.hasNext(); ) {
                String header = names.next();
                request.addRequestHeader(header, headers.getString(header));
            }
            // Behind a sign-in, the server sends the file only to those who have signed in.
            String cookies = call.getBoolean("with_cookies", false) ? CookieManager.getInstance().getCookie(call.getString("url")) : null;
            if (cookies != null) request.addRequestHeader("Cookie", cookies);
            DownloadManager downloads = getContext().getSystemService(DownloadManager.class);
            return new JSObject().put("task", String.valueOf(downloads.enqueue(request)));
        });
    }
}
