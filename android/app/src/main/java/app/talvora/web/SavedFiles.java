package app.talvora.web;

import android.content.ContentResolver;
import android.content.ContentValues;
import android.content.Context;
import android.net.Uri;
import android.os.Build;
import android.os.Environment;
import android.provider.MediaStore;
import java.io.File;
import java.io.IOException;
import java.io.OutputStream;
import java.nio.file.Files;

/** Files that people want to keep, among their downloads. */
final class SavedFiles {

    static void save(Context context, String name, byte[] content) throws IOException {
        if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) {
            // The common folder would take a permission.
            File folder = context.getExternalFilesDir(Environment.DIRECTORY_DOWNLOADS);
            Files.write(new File(folder, new File(name).getName()).toPath(), content);
            return;
        }
        ContentResolver files = context.getContentResolver();
        ContentValues entry = new ContentValues();
        entry.put(MediaStore.MediaColumns.DISPLAY_NAME, name);
        Uri file = files.insert(MediaStore.Downloads.EXTERNAL_CONTENT_URI, entry);
        if (file == null) throw new IOException("The phone doesn't take the file");
        try (OutputStream out = files.openOutputStream(file)) {
            out.write(content);
        } catch (IOException full) {
            files.delete(file, null, null);
            throw full;
        }
    }

    private SavedFiles() {}
}
