package android.content.pm;
public abstract class PackageManager {
public PackageManager() {  }
public abstract void addPackageToPreferred(String p0);
public abstract boolean canRequestPackageInstalls();
public abstract String[] canonicalToCurrentPackageNames(String[] p0);
public abstract int checkPermission(String p0, String p1);
public abstract int checkSignatures(String p0, String p1);
public abstract int checkSignatures(int p0, int p1);
public abstract void clearInstantAppCookie();
public abstract void clearPackagePreferredActivities(String p0);
public abstract String[] currentToCanonicalPackageNames(String[] p0);
public abstract void extendVerificationTimeout(int p0, int p1, long p2);
public abstract android.graphics.drawable.Drawable getActivityBanner(android.content.ComponentName p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getActivityBanner(android.content.Intent p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getActivityIcon(android.content.ComponentName p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getActivityIcon(android.content.Intent p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getActivityLogo(android.content.ComponentName p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getActivityLogo(android.content.Intent p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.graphics.drawable.Drawable getApplicationBanner(android.content.pm.ApplicationInfo p0);
public abstract android.graphics.drawable.Drawable getApplicationBanner(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract int getApplicationEnabledSetting(String p0);
public abstract android.graphics.drawable.Drawable getApplicationIcon(android.content.pm.ApplicationInfo p0);
public abstract android.graphics.drawable.Drawable getApplicationIcon(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.content.pm.ApplicationInfo getApplicationInfo(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public android.content.pm.ApplicationInfo getApplicationInfo(String p0, android.content.pm.PackageManager.ApplicationInfoFlags p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public abstract CharSequence getApplicationLabel(android.content.pm.ApplicationInfo p0);
public abstract android.graphics.drawable.Drawable getApplicationLogo(android.content.pm.ApplicationInfo p0);
public abstract android.graphics.drawable.Drawable getApplicationLogo(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract int getComponentEnabledSetting(android.content.ComponentName p0);
public abstract android.graphics.drawable.Drawable getDefaultActivityIcon();
public abstract android.graphics.drawable.Drawable getDrawable(String p0, int p1, android.content.pm.ApplicationInfo p2);
public abstract java.util.List<android.content.pm.ApplicationInfo> getInstalledApplications(int p0);
public java.util.List<android.content.pm.ApplicationInfo> getInstalledApplications(android.content.pm.PackageManager.ApplicationInfoFlags p0) { return null; }
public abstract java.util.List<android.content.pm.PackageInfo> getInstalledPackages(int p0);
public java.util.List<android.content.pm.PackageInfo> getInstalledPackages(android.content.pm.PackageManager.PackageInfoFlags p0) { return null; }
public abstract String getInstallerPackageName(String p0);
public abstract byte[] getInstantAppCookie();
public abstract int getInstantAppCookieMaxBytes();
public abstract android.content.Intent getLaunchIntentForPackage(String p0);
public abstract android.content.Intent getLeanbackLaunchIntentForPackage(String p0);
public abstract String getNameForUid(int p0);
public abstract int[] getPackageGids(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract int[] getPackageGids(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public int[] getPackageGids(String p0, android.content.pm.PackageManager.PackageInfoFlags p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public abstract android.content.pm.PackageInfo getPackageInfo(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public android.content.pm.PackageInfo getPackageInfo(String p0, android.content.pm.PackageManager.PackageInfoFlags p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public abstract android.content.pm.PackageInfo getPackageInfo(android.content.pm.VersionedPackage p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public android.content.pm.PackageInfo getPackageInfo(android.content.pm.VersionedPackage p0, android.content.pm.PackageManager.PackageInfoFlags p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public abstract int getPackageUid(String p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public int getPackageUid(String p0, android.content.pm.PackageManager.PackageInfoFlags p1) throws android.content.pm.PackageManager.NameNotFoundException { return 0; }
public abstract String[] getPackagesForUid(int p0);
public abstract java.util.List<android.content.pm.PackageInfo> getPackagesHoldingPermissions(String[] p0, int p1);
public java.util.List<android.content.pm.PackageInfo> getPackagesHoldingPermissions(String[] p0, android.content.pm.PackageManager.PackageInfoFlags p1) { return null; }
public abstract java.util.List<android.content.pm.PackageInfo> getPreferredPackages(int p0);
public abstract android.content.res.Resources getResourcesForActivity(android.content.ComponentName p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.content.res.Resources getResourcesForApplication(android.content.pm.ApplicationInfo p0) throws android.content.pm.PackageManager.NameNotFoundException;
public android.content.res.Resources getResourcesForApplication(android.content.pm.ApplicationInfo p0, android.content.res.Configuration p1) throws android.content.pm.PackageManager.NameNotFoundException { return null; }
public abstract android.content.res.Resources getResourcesForApplication(String p0) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract android.content.pm.ServiceInfo getServiceInfo(android.content.ComponentName p0, int p1) throws android.content.pm.PackageManager.NameNotFoundException;
public abstract String[] getSystemSharedLibraryNames();
public abstract CharSequence getText(String p0, int p1, android.content.pm.ApplicationInfo p2);
public abstract boolean hasSystemFeature(String p0);
public abstract boolean hasSystemFeature(String p0, int p1);
public abstract boolean isInstantApp();
public abstract boolean isInstantApp(String p0);
public abstract boolean isPermissionRevokedByPolicy(String p0, String p1);
public abstract boolean isSafeMode();
public abstract java.util.List<android.content.pm.ResolveInfo> queryBroadcastReceivers(android.content.Intent p0, int p1);
public java.util.List<android.content.pm.ResolveInfo> queryBroadcastReceivers(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract java.util.List<android.content.pm.ResolveInfo> queryIntentActivities(android.content.Intent p0, int p1);
public java.util.List<android.content.pm.ResolveInfo> queryIntentActivities(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract java.util.List<android.content.pm.ResolveInfo> queryIntentActivityOptions(android.content.ComponentName p0, android.content.Intent[] p1, android.content.Intent p2, int p3);
public java.util.List<android.content.pm.ResolveInfo> queryIntentActivityOptions(android.content.ComponentName p0, java.util.List<android.content.Intent> p1, android.content.Intent p2, android.content.pm.PackageManager.ResolveInfoFlags p3) { return null; }
public abstract java.util.List<android.content.pm.ResolveInfo> queryIntentContentProviders(android.content.Intent p0, int p1);
public java.util.List<android.content.pm.ResolveInfo> queryIntentContentProviders(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract java.util.List<android.content.pm.ResolveInfo> queryIntentServices(android.content.Intent p0, int p1);
public java.util.List<android.content.pm.ResolveInfo> queryIntentServices(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract void removePackageFromPreferred(String p0);
public abstract void removePermission(String p0);
public abstract android.content.pm.ResolveInfo resolveActivity(android.content.Intent p0, int p1);
public android.content.pm.ResolveInfo resolveActivity(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract android.content.pm.ResolveInfo resolveService(android.content.Intent p0, int p1);
public android.content.pm.ResolveInfo resolveService(android.content.Intent p0, android.content.pm.PackageManager.ResolveInfoFlags p1) { return null; }
public abstract void setApplicationCategoryHint(String p0, int p1);
public abstract void setApplicationEnabledSetting(String p0, int p1, int p2);
public abstract void setComponentEnabledSetting(android.content.ComponentName p0, int p1, int p2);
public abstract void setInstallerPackageName(String p0, String p1);
public abstract void updateInstantAppCookie(byte[] p0);
public abstract void verifyPendingInstall(int p0, int p1);
public static final int GET_PERMISSIONS = (int) 4096;
public static final int PERMISSION_GRANTED = (int) 0;
public static class NameNotFoundException extends android.util.AndroidException {
public NameNotFoundException() {  }
public NameNotFoundException(String p0) {  }
}
public static final class ApplicationInfoFlags {
ApplicationInfoFlags() {  }
public long getValue() { return 0; }
public static android.content.pm.PackageManager.ApplicationInfoFlags of(long p0) { return null; }
}
public static final class PackageInfoFlags {
PackageInfoFlags() {  }
public long getValue() { return 0; }
public static android.content.pm.PackageManager.PackageInfoFlags of(long p0) { return null; }
}
public static final class ResolveInfoFlags {
ResolveInfoFlags() {  }
public long getValue() { return 0; }
public static android.content.pm.PackageManager.ResolveInfoFlags of(long p0) { return null; }
}
}
