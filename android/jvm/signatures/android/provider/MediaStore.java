package android.provider;
public final class MediaStore {
public MediaStore() {  }
public static final String ACTION_IMAGE_CAPTURE = "android.media.action.IMAGE_CAPTURE";
public static final String ACTION_VIDEO_CAPTURE = "android.media.action.VIDEO_CAPTURE";
public static final String EXTRA_OUTPUT = "output";
public static final class Audio {
public Audio() {  }
public static final class Media {
public Media() {  }
public static final android.net.Uri EXTERNAL_CONTENT_URI = null;
}
}
public static final class Downloads {
Downloads() {  }
public static final android.net.Uri EXTERNAL_CONTENT_URI = null;
}
public static final class Images {
public Images() {  }
public static final class Media {
public Media() {  }
public static android.database.Cursor query(android.content.ContentResolver p0, android.net.Uri p1, String[] p2) { return null; }
public static android.database.Cursor query(android.content.ContentResolver p0, android.net.Uri p1, String[] p2, String p3, String p4) { return null; }
public static android.database.Cursor query(android.content.ContentResolver p0, android.net.Uri p1, String[] p2, String p3, String[] p4, String p5) { return null; }
public static final android.net.Uri EXTERNAL_CONTENT_URI = null;
}
}
public static interface MediaColumns extends android.provider.BaseColumns {
public static final String DATA = "_data";
public static final String DISPLAY_NAME = "_display_name";
public static final String TITLE = "title";
}
public static final class Video {
public Video() {  }
public static android.database.Cursor query(android.content.ContentResolver p0, android.net.Uri p1, String[] p2) { return null; }
public static final class Media {
public Media() {  }
public static final android.net.Uri EXTERNAL_CONTENT_URI = null;
}
}
}
