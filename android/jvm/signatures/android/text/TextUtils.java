package android.text;
public class TextUtils {
TextUtils() {  }
public static CharSequence concat(java.lang.CharSequence... p0) { return null; }
public static boolean equals(CharSequence p0, CharSequence p1) { return false; }
public static void getChars(CharSequence p0, int p1, int p2, char[] p3, int p4) {}
public static int indexOf(CharSequence p0, char p1) { return 0; }
public static int indexOf(CharSequence p0, char p1, int p2) { return 0; }
public static int indexOf(CharSequence p0, char p1, int p2, int p3) { return 0; }
public static int indexOf(CharSequence p0, CharSequence p1) { return 0; }
public static int indexOf(CharSequence p0, CharSequence p1, int p2) { return 0; }
public static int indexOf(CharSequence p0, CharSequence p1, int p2, int p3) { return 0; }
public static boolean isEmpty(CharSequence p0) { return false; }
public static String join(CharSequence p0, Object[] p1) { return null; }
public static String join(CharSequence p0, Iterable p1) { return null; }
public static int lastIndexOf(CharSequence p0, char p1) { return 0; }
public static int lastIndexOf(CharSequence p0, char p1, int p2) { return 0; }
public static int lastIndexOf(CharSequence p0, char p1, int p2, int p3) { return 0; }
public static CharSequence replace(CharSequence p0, String[] p1, CharSequence[] p2) { return null; }
public static String[] split(String p0, String p1) { return null; }
public static String[] split(String p0, java.util.regex.Pattern p1) { return null; }
public static String substring(CharSequence p0, int p1, int p2) { return null; }
public static void writeToParcel(CharSequence p0, android.os.Parcel p1, int p2) {}
}
