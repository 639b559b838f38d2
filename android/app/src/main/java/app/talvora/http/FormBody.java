package app.talvora.http;

import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.nio.charset.StandardCharsets;
import java.util.Base64;
import java.util.UUID;
import org.json.JSONArray;
import org.json.JSONException;
import org.json.JSONObject;

/** A form with files, as browsers write it. */
class FormBody {

    private final String boundary = "form" + UUID.randomUUID();
    private final ByteArrayOutputStream content = new ByteArrayOutputStream();

    FormBody(JSONArray fields) throws JSONException, IOException {
        for (int place = 0; place < fields.length(); place++) add(fields.getJSONObject(place));
        write("--" + boundary + "--\r\n");
    }

    String type() {
        return "multipart/form-data; boundary=" + boundary;
    }

    byte[] content() {
        return content.toByteArray();
    }

    private void add(JSONObject field) throws JSONException, IOException {
        write("--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + escape(field.getString("name")) + "\"");
        JSONObject file = field.optJSONObject("file");
        if (file == null) write("\r\n\r\n" + field.getString("value").replaceAll("\r\n?|\n", "\r\n"));
        else {
            String type = file.getString("type");
            write("; filename=\"" + escape(file.getString("name")) + "\"\r\n");
            write("Content-Type: " + (type.isEmpty() ? "application/octet-stream" : type) + "\r\n\r\n");
            content.write(Base64.getDecoder().decode(field.getString("value")));
        }
        write("\r\n");
    }

    private void write(String text) throws IOException {
        content.write(text.getBytes(StandardCharsets.UTF_8));
    }

    /** A name that can't end its line or its quotes. */
    private static String escape(String name) {
        return name.replaceAll("\r\n?|\n", "%0D%0A").replace("\"", "%22");
    }
}
