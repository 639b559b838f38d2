package android.content;
public abstract class Context {
public Context() {  }
public abstract int checkCallingOrSelfPermission(String p0);
public abstract int checkCallingOrSelfUriPermission(android.net.Uri p0, int p1);
public abstract int checkCallingPermission(String p0);
public abstract int checkCallingUriPermission(android.net.Uri p0, int p1);
public abstract int checkPermission(String p0, int p1, int p2);
public abstract int checkSelfPermission(String p0);
public abstract int checkUriPermission(android.net.Uri p0, int p1, int p2, int p3);
public abstract int checkUriPermission(android.net.Uri p0, String p1, String p2, int p3, int p4, int p5);
public abstract void clearWallpaper() throws java.io.IOException;
public abstract android.content.Context createConfigurationContext(android.content.res.Configuration p0);
public abstract android.content.Context createContextForSplit(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.content.Context createDeviceProtectedStorageContext();
public abstract android.content.Context createPackageContext(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract String[] databaseList();
public abstract boolean deleteDatabase(String p0);
public abstract boolean deleteFile(String p0);
public abstract boolean deleteSharedPreferences(String p0);
public abstract void enforceCallingOrSelfPermission(String p0, String p1);
public abstract void enforceCallingOrSelfUriPermission(android.net.Uri p0, int p1, String p2);
public abstract void enforceCallingPermission(String p0, String p1);
public abstract void enforceCallingUriPermission(android.net.Uri p0, int p1, String p2);
public abstract void enforcePermission(String p0, int p1, int p2, String p3);
public abstract void enforceUriPermission(android.net.Uri p0, int p1, int p2, int p3, String p4);
public abstract void enforceUriPermission(android.net.Uri p0, String p1, String p2, int p3, int p4, int p5, String p6);
public abstract String[] fileList();
public abstract android.content.Context getApplicationContext();
public abstract android.content.pm.ApplicationInfo getApplicationInfo();
public abstract android.content.res.AssetManager getAssets();
public abstract java.io.File getCacheDir();
public abstract ClassLoader getClassLoader();
public abstract java.io.File getCodeCacheDir();
public abstract android.content.ContentResolver getContentResolver();
public abstract java.io.File getDataDir();
public abstract java.io.File getDatabasePath(String p0);
public abstract java.io.File getDir(String p0, int p1);
public final android.graphics.drawable.Drawable getDrawable(int p0) { return null; }
public abstract java.io.File getExternalCacheDir();
public abstract java.io.File[] getExternalCacheDirs();
public abstract java.io.File getExternalFilesDir(String p0);
public abstract java.io.File[] getExternalFilesDirs(String p0);
public abstract java.io.File[] getExternalMediaDirs();
public abstract java.io.File getFileStreamPath(String p0);
public abstract java.io.File getFilesDir();
public abstract android.os.Looper getMainLooper();
public abstract java.io.File getNoBackupFilesDir();
public abstract java.io.File getObbDir();
public abstract java.io.File[] getObbDirs();
public abstract String getPackageCodePath();
public abstract android.content.pm.PackageManager getPackageManager();
public abstract String getPackageName();
public abstract String getPackageResourcePath();
public abstract android.content.res.Resources getResources();
public abstract android.content.SharedPreferences getSharedPreferences(String p0, int p1);
public final String getString(int p0) { return null; }
public final String getString(int p0, java.lang.Object... p1) { return null; }
public abstract Object getSystemService(String p0);
public final <T> T getSystemService(Class<T> p0) { return null; }
public abstract String getSystemServiceName(Class<?> p0);
public final CharSequence getText(int p0) { return null; }
public abstract android.content.res.Resources.Theme getTheme();
public abstract android.graphics.drawable.Drawable getWallpaper();
public abstract int getWallpaperDesiredMinimumHeight();
public abstract int getWallpaperDesiredMinimumWidth();
public abstract void grantUriPermission(String p0, android.net.Uri p1, int p2);
public abstract boolean isDeviceProtectedStorage();
public abstract boolean moveDatabaseFrom(android.content.Context p0, String p1);
public abstract boolean moveSharedPreferencesFrom(android.content.Context p0, String p1);
public abstract java.io.FileInputStream openFileInput(String p0) throws java.io.FileNotFoundException;
public abstract java.io.FileOutputStream openFileOutput(String p0, int p1) throws java.io.FileNotFoundException;
public abstract android.graphics.drawable.Drawable peekWallpaper();
public abstract void removeStickyBroadcast(android.content.Intent p0);
public abstract void revokeUriPermission(android.net.Uri p0, int p1);
public abstract void revokeUriPermission(String p0, android.net.Uri p1, int p2);
public abstract void sendBroadcast(android.content.Intent p0);
public abstract void sendBroadcast(android.content.Intent p0, String p1);
public abstract void sendOrderedBroadcast(android.content.Intent p0, String p1);
public abstract void sendOrderedBroadcast(android.content.Intent p0, String p1, android.content.BroadcastReceiver p2, android.os.Handler p3, int p4, String p5, android.os.Bundle p6);
public void sendOrderedBroadcast(android.content.Intent p0, String p1, String p2, android.content.BroadcastReceiver p3, android.os.Handler p4, int p5, String p6, android.os.Bundle p7) {}
public abstract void sendStickyBroadcast(android.content.Intent p0);
public void sendStickyBroadcast(android.content.Intent p0, android.os.Bundle p1) {}
public abstract void sendStickyOrderedBroadcast(android.content.Intent p0, android.content.BroadcastReceiver p1, android.os.Handler p2, int p3, String p4, android.os.Bundle p5);
public abstract void setTheme(int p0);
public abstract void setWallpaper(android.graphics.Bitmap p0) throws java.io.IOException;
public abstract void setWallpaper(java.io.InputStream p0) throws java.io.IOException;
public abstract void startActivities(android.content.Intent[] p0);
public abstract void startActivities(android.content.Intent[] p0, android.os.Bundle p1);
public abstract void startActivity(android.content.Intent p0);
public abstract void startActivity(android.content.Intent p0, android.os.Bundle p1);
public abstract android.content.ComponentName startForegroundService(android.content.Intent p0);
public abstract boolean startInstrumentation(android.content.ComponentName p0, String p1, android.os.Bundle p2);
public abstract void startIntentSender(android.content.IntentSender p0, android.content.Intent p1, int p2, int p3, int p4) throws android.content.IntentSender.SendIntentException;
public abstract void startIntentSender(android.content.IntentSender p0, android.content.Intent p1, int p2, int p3, int p4, android.os.Bundle p5) throws android.content.IntentSender.SendIntentException;
public abstract android.content.ComponentName startService(android.content.Intent p0);
public abstract boolean stopService(android.content.Intent p0);
public abstract void unregisterReceiver(android.content.BroadcastReceiver p0);
public static final String JOB_SCHEDULER_SERVICE = "jobscheduler";
public static final String LOCATION_SERVICE = "location";
public static final int MODE_PRIVATE = (int) 0;
}
