package app.talvora;

import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.io.InputStream;

public final class Streams {

    /** Reads a stream to its end. Java has this only where Android is newer. */
    public static byte[] readAll(InputStream in) throws IOException {
        ByteArrayOutputStream all = new ByteArrayOutputStream();
        byte[] some = new byte[16_384];
        for (int size; (size = in.read(some)) >= 0; ) all.write(some, 0, size);
        return all.toByteArray();
    }

    private Streams() {}
}
