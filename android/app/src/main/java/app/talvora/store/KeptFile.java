package app.talvora.store;

import java.io.File;
import java.io.FileOutputStream;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.StandardCopyOption;

/** A file that holds either all of its old or all of its new content, whenever the phone is switched off. */
public class KeptFile {

    /** The ending of a file that is still being written. */
    static final String UNFINISHED = ".new";

    private final File file;

    public KeptFile(File file) {
        this.file = file;
    }

    public boolean exists() {
        return file.exists();
    }

    /** The content; null when there is none. */
    public synchronized byte[] read() throws IOException {
        return file.exists() ? Files.readAllBytes(file.toPath()) : null;
    }

    /**
     * Writes the content, and ends once the phone has it for good. Fails when the phone is full; the old content then stays.
     */
    public synchronized void write(byte[] content) throws IOException {
        Files.createDirectories(file.getParentFile().toPath());
        File beside = new File(file.getPath() + UNFINISHED);
        try (FileOutputStream out = new FileOutputStream(beside)) {
            out.write(content);
            out.getFD().sync();
        } catch (IOException full) {
            beside.delete();
            throw full;
        }
        Files.move(beside.toPath(), file.toPath(), StandardCopyOption.ATOMIC_MOVE, StandardCopyOption.REPLACE_EXISTING);
    }

    public synchronized void delete() throws IOException {
        Files.deleteIfExists(file.toPath());
    }
}
