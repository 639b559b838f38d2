package app.talvora.store;

import app.talvora.Streams;
import java.io.ByteArrayInputStream;
import java.io.ByteArrayOutputStream;
import java.io.DataInputStream;
import java.io.DataOutputStream;
import java.io.EOFException;
import java.io.File;
import java.io.IOException;
import java.io.UTFDataFormatException;
import java.nio.charset.StandardCharsets;
import java.nio.file.Path;
import java.util.HashMap;
import java.util.Map;
import java.util.UUID;

/** Texts by their keys, each in a file of its own: writing one costs as little as it is long, and can't harm the others. */
public class KeptTexts {

    private final Path folder;

    public KeptTexts(Path folder) {
        this.folder = folder;
    }

    public Map<String, String> readAll() throws IOException {
        Map<String, String> texts = new HashMap<>();
        File[] files = folder.toFile().listFiles((none, name) -> !name.endsWith(KeptFile.UNFINISHED));
        if (files != null) for (File file : files) readInto(texts, new KeptFile(file));
        return texts;
    }

    /** The text of a key; null when there is none. */
    public String read(String key) throws IOException {
        Map<String, String> texts = new HashMap<>();
        readInto(texts, fileOf(key));
        return texts.get(key);
    }

    public boolean has(String key) {
        return fileOf(key).exists();
    }

    private static void readInto(Map<String, String> texts, KeptFile file) throws IOException {
        byte[] content = file.read();
        if (content == null) return;
        DataInputStream in = new DataInputStream(new ByteArrayInputStream(content));
        try {
            texts.put(in.readUTF(), new String(Streams.readAll(in), StandardCharsets.UTF_8));
        } catch (EOFException | UTFDataFormatException damaged) {
            // A text that can't be read costs only itself.
        }
    }

    public void write(String key, String text) throws IOException {
        ByteArrayOutputStream content = new ByteArrayOutputStream();
        DataOutputStream out = new DataOutputStream(content);
        out.writeUTF(key);
        out.write(text.getBytes(StandardCharsets.UTF_8));
        fileOf(key).write(content.toByteArray());
    }

    public void remove(String key) throws IOException {
        fileOf(key).delete();
    }

    /** The file of a key. Keys may be too long for a file's name, or hold what none may have. */
    private KeptFile fileOf(String key) {
        String name = UUID.nameUUIDFromBytes(key.getBytes(StandardCharsets.UTF_8)).toString();
        return new KeptFile(folder.resolve(name).toFile());
    }
}
