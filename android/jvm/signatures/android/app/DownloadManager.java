package android.app;
public class DownloadManager {
DownloadManager() {  }
public long enqueue(android.app.DownloadManager.Request p0) { return 0; }
public int remove(long... p0) { return 0; }
public static class Request {
public Request(android.net.Uri p0) {  }
public android.app.DownloadManager.Request addRequestHeader(String p0, String p1) { return null; }
public android.app.DownloadManager.Request setAllowedOverMetered(boolean p0) { return null; }
public android.app.DownloadManager.Request setDestinationInExternalFilesDir(android.content.Context p0, String p1, String p2) { return null; }
public android.app.DownloadManager.Request setDestinationInExternalPublicDir(String p0, String p1) { return null; }
public android.app.DownloadManager.Request setNotificationVisibility(int p0) { return null; }
public android.app.DownloadManager.Request setTitle(CharSequence p0) { return null; }
public static final int VISIBILITY_VISIBLE_NOTIFY_COMPLETED = (int) 1;
}
}
