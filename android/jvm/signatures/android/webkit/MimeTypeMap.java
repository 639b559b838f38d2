package android.webkit;
public class MimeTypeMap {
MimeTypeMap() {  }
public String getMimeTypeFromExtension(String p0) { return null; }
public static android.webkit.MimeTypeMap getSingleton() { return null; }
}
