package androidx.core.content;
public class FileProvider {
FileProvider() {  }
public static android.net.Uri getUriForFile(android.content.Context p0, String p1, java.io.File p2) { return null; }
}
