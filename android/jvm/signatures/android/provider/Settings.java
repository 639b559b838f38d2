package android.provider;
public final class Settings {
public Settings() {  }
public static final String ACTION_APPLICATION_DETAILS_SETTINGS = "android.settings.APPLICATION_DETAILS_SETTINGS";
public static final String ACTION_APP_NOTIFICATION_SETTINGS = "android.settings.APP_NOTIFICATION_SETTINGS";
public static final String EXTRA_APP_PACKAGE = "android.provider.extra.APP_PACKAGE";
public static final class Global extends android.provider.Settings.NameValueTable {
public Global() {  }
public static float getFloat(android.content.ContentResolver p0, String p1, float p2) { return 0; }
public static int getInt(android.content.ContentResolver p0, String p1, int p2) { return 0; }
public static long getLong(android.content.ContentResolver p0, String p1, long p2) { return 0; }
public static String getString(android.content.ContentResolver p0, String p1) { return null; }
public static boolean putFloat(android.content.ContentResolver p0, String p1, float p2) { return false; }
public static boolean putInt(android.content.ContentResolver p0, String p1, int p2) { return false; }
public static boolean putLong(android.content.ContentResolver p0, String p1, long p2) { return false; }
public static boolean putString(android.content.ContentResolver p0, String p1, String p2) { return false; }
public static final String AIRPLANE_MODE_ON = "airplane_mode_on";
public static final android.net.Uri CONTENT_URI = null;
}
public static class NameValueTable implements android.provider.BaseColumns {
public NameValueTable() {  }
protected static boolean putString(android.content.ContentResolver p0, android.net.Uri p1, String p2, String p3) { return false; }
}
}
