package androidx.core.content.pm;
public final class PackageInfoCompat {
PackageInfoCompat() {  }
public static long getLongVersionCode(android.content.pm.PackageInfo p0) { return 0; }
}
