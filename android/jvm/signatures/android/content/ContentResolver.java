package android.content;
public abstract class ContentResolver {
public ContentResolver(android.content.Context p0) {  }
public final android.os.Bundle call(android.net.Uri p0, String p1, String p2, android.os.Bundle p3) { return null; }
public final android.os.Bundle call(String p0, String p1, String p2, android.os.Bundle p3) { return null; }
public final int delete(android.net.Uri p0, String p1, String[] p2) { return 0; }
public final int delete(android.net.Uri p0, android.os.Bundle p1) { return 0; }
public final String getType(android.net.Uri p0) { return null; }
public final android.net.Uri insert(android.net.Uri p0, android.content.ContentValues p1) { return null; }
public final android.net.Uri insert(android.net.Uri p0, android.content.ContentValues p1, android.os.Bundle p2) { return null; }
public final java.io.InputStream openInputStream(android.net.Uri p0) throws java.io.FileNotFoundException { return null; }
public final java.io.OutputStream openOutputStream(android.net.Uri p0) throws java.io.FileNotFoundException { return null; }
public final java.io.OutputStream openOutputStream(android.net.Uri p0, String p1) throws java.io.FileNotFoundException { return null; }
public final android.database.Cursor query(android.net.Uri p0, String[] p1, String p2, String[] p3, String p4) { return null; }
public final android.database.Cursor query(android.net.Uri p0, String[] p1, String p2, String[] p3, String p4, android.os.CancellationSignal p5) { return null; }
public final android.database.Cursor query(android.net.Uri p0, String[] p1, android.os.Bundle p2, android.os.CancellationSignal p3) { return null; }
public final int update(android.net.Uri p0, android.content.ContentValues p1, String p2, String[] p3) { return 0; }
public final int update(android.net.Uri p0, android.content.ContentValues p1, android.os.Bundle p2) { return 0; }
public static final String SCHEME_ANDROID_RESOURCE = "android.resource";
}
