package android.os;
public class Environment {
public Environment() {  }
public static java.io.File getExternalStorageDirectory() { return null; }
public static java.io.File getExternalStoragePublicDirectory(String p0) { return null; }
public static String DIRECTORY_DOWNLOADS = null;
public static String DIRECTORY_PICTURES = null;
}
