package android.webkit;
public final class URLUtil {
public URLUtil() {  }
public static byte[] decode(byte[] p0) throws java.lang.IllegalArgumentException { return null; }
public static String guessFileName(String p0, String p1, String p2) { return null; }
public static boolean isNetworkUrl(String p0) { return false; }
}
