package android.content;
public class ContextWrapper extends android.content.Context {
public ContextWrapper(android.content.Context p0) {  }
public int checkCallingOrSelfPermission(String p0) { return 0; }
public int checkCallingOrSelfUriPermission(android.net.Uri p0, int p1) { return 0; }
public int checkCallingPermission(String p0) { return 0; }
public int checkCallingUriPermission(android.net.Uri p0, int p1) { return 0; }
public int checkPermission(String p0, int p1, int p2) { return 0; }
public int checkSelfPermission(String p0) { return 0; }
public int checkUriPermission(android.net.Uri p0, int p1, int p2, int p3) { return 0; }
public int checkUriPermission(android.net.Uri p0, String p1, String p2, int p3, int p4, int p5) { return 0; }
public void clearWallpaper() throws java.io.IOException {}
public android.content.Context createConfigurationContext(android.content.res.Configuration p0) { return null; }
public android.content.Context createContextForSplit(String p0) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public android.content.Context createDeviceProtectedStorageContext() { return null; }
public android.content.Context createPackageContext(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public String[] databaseList() { return null; }
public boolean deleteDatabase(String p0) { return false; }
public boolean deleteFile(String p0) { return false; }
public boolean deleteSharedPreferences(String p0) { return false; }
public void enforceCallingOrSelfPermission(String p0, String p1) {}
public void enforceCallingOrSelfUriPermission(android.net.Uri p0, int p1, String p2) {}
public void enforceCallingPermission(String p0, String p1) {}
public void enforceCallingUriPermission(android.net.Uri p0, int p1, String p2) {}
public void enforcePermission(String p0, int p1, int p2, String p3) {}
public void enforceUriPermission(android.net.Uri p0, int p1, int p2, int p3, String p4) {}
public void enforceUriPermission(android.net.Uri p0, String p1, String p2, int p3, int p4, int p5, String p6) {}
public String[] fileList() { return null; }
public android.content.Context getApplicationContext() { return null; }
public android.content.pm.ApplicationInfo getApplicationInfo() { return null; }
public android.content.res.AssetManager getAssets() { return null; }
public java.io.File getCacheDir() { return null; }
public ClassLoader getClassLoader() { return null; }
public java.io.File getCodeCacheDir() { return null; }
public android.content.ContentResolver getContentResolver() { return null; }
public java.io.File getDataDir() { return null; }
public java.io.File getDatabasePath(String p0) { return null; }
public java.io.File getDir(String p0, int p1) { return null; }
public java.io.File getExternalCacheDir() { return null; }
public java.io.File[] getExternalCacheDirs() { return null; }
public java.io.File getExternalFilesDir(String p0) { return null; }
public java.io.File[] getExternalFilesDirs(String p0) { return null; }
public java.io.File[] getExternalMediaDirs() { return null; }
public java.io.File getFileStreamPath(String p0) { return null; }
public java.io.File getFilesDir() { return null; }
public android.os.Looper getMainLooper() { return null; }
public java.io.File getNoBackupFilesDir() { return null; }
public java.io.File getObbDir() { return null; }
public java.io.File[] getObbDirs() { return null; }
public String getPackageCodePath() { return null; }
public android.content.pm.PackageManager getPackageManager() { return null; }
public String getPackageName() { return null; }
public String getPackageResourcePath() { return null; }
public android.content.res.Resources getResources() { return null; }
public android.content.SharedPreferences getSharedPreferences(String p0, int p1) { return null; }
public Object getSystemService(String p0) { return null; }
public String getSystemServiceName(Class<?> p0) { return null; }
public android.content.res.Resources.Theme getTheme() { return null; }
public android.graphics.drawable.Drawable getWallpaper() { return null; }
public int getWallpaperDesiredMinimumHeight() { return 0; }
public int getWallpaperDesiredMinimumWidth() { return 0; }
public void grantUriPermission(String p0, android.net.Uri p1, int p2) {}
public boolean isDeviceProtectedStorage() { return false; }
public boolean moveDatabaseFrom(android.content.Context p0, String p1) { return false; }
public boolean moveSharedPreferencesFrom(android.content.Context p0, String p1) { return false; }
public java.io.FileInputStream openFileInput(String p0) throws java.io.FileNotFoundException { return null; }
public java.io.FileOutputStream openFileOutput(String p0, int p1) throws java.io.FileNotFoundException { return null; }
public android.graphics.drawable.Drawable peekWallpaper() { return null; }
public void removeStickyBroadcast(android.content.Intent p0) {}
public void revokeUriPermission(android.net.Uri p0, int p1) {}
public void revokeUriPermission(String p0, android.net.Uri p1, int p2) {}
public void sendBroadcast(android.content.Intent p0) {}
public void sendBroadcast(android.content.Intent p0, String p1) {}
public void sendOrderedBroadcast(android.content.Intent p0, String p1) {}
public void sendOrderedBroadcast(android.content.Intent p0, String p1, android.content.BroadcastReceiver p2, android.os.Handler p3, int p4, String p5, android.os.Bundle p6) {}
public void sendOrderedBroadcast(android.content.Intent p0, int p1, String p2, String p3, android.content.BroadcastReceiver p4, android.os.Handler p5, String p6, android.os.Bundle p7, android.os.Bundle p8) {}
public void sendStickyBroadcast(android.content.Intent p0) {}
public void sendStickyOrderedBroadcast(android.content.Intent p0, android.content.BroadcastReceiver p1, android.os.Handler p2, int p3, String p4, android.os.Bundle p5) {}
public void setTheme(int p0) {}
public void setWallpaper(android.graphics.Bitmap p0) throws java.io.IOException {}
public void setWallpaper(java.io.InputStream p0) throws java.io.IOException {}
public void startActivities(android.content.Intent[] p0) {}
public void startActivities(android.content.Intent[] p0, android.os.Bundle p1) {}
public void startActivity(android.content.Intent p0) {}
public void startActivity(android.content.Intent p0, android.os.Bundle p1) {}
public android.content.ComponentName startForegroundService(android.content.Intent p0) { return null; }
public boolean startInstrumentation(android.content.ComponentName p0, String p1, android.os.Bundle p2) { return false; }
public void startIntentSender(android.content.IntentSender p0, android.content.Intent p1, int p2, int p3, int p4) throws android.content.IntentSender.SendIntentException {}
public void startIntentSender(android.content.IntentSender p0, android.content.Intent p1, int p2, int p3, int p4, android.os.Bundle p5) throws android.content.IntentSender.SendIntentException {}
public android.content.ComponentName startService(android.content.Intent p0) { return null; }
public boolean stopService(android.content.Intent p0) { return false; }
public void unregisterReceiver(android.content.BroadcastReceiver p0) {}
}
