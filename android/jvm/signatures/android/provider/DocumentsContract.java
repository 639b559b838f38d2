package android.provider;
public final class DocumentsContract {
DocumentsContract() {  }
public static String getDocumentId(android.net.Uri p0) { return null; }
public static boolean isDocumentUri(android.content.Context p0, android.net.Uri p1) { return false; }
}
