package android.content.res;
public class Resources {
public Resources(android.content.res.AssetManager p0, android.util.DisplayMetrics p1, android.content.res.Configuration p2) {  }
public final android.content.res.AssetManager getAssets() { return null; }
public boolean getBoolean(int p0) throws android.content.res.Resources.NotFoundException { return false; }
public android.content.res.Configuration getConfiguration() { return null; }
public android.util.DisplayMetrics getDisplayMetrics() { return null; }
public android.graphics.drawable.Drawable getDrawable(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public android.graphics.drawable.Drawable getDrawable(int p0, android.content.res.Resources.Theme p1) throws android.content.res.Resources.NotFoundException { return null; }
public float getFloat(int p0) { return 0; }
public int getIdentifier(String p0, String p1, String p2) { return 0; }
public int getInteger(int p0) throws android.content.res.Resources.NotFoundException { return 0; }
public String getResourceEntryName(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public String getResourcePackageName(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public String getResourceTypeName(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public String getString(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public String getString(int p0, java.lang.Object... p1) throws android.content.res.Resources.NotFoundException { return null; }
public static android.content.res.Resources getSystem() { return null; }
public CharSequence getText(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public CharSequence getText(int p0, CharSequence p1) { return null; }
public void getValue(int p0, android.util.TypedValue p1, boolean p2) throws android.content.res.Resources.NotFoundException {}
public void getValue(String p0, android.util.TypedValue p1, boolean p2) throws android.content.res.Resources.NotFoundException {}
public java.io.InputStream openRawResource(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public java.io.InputStream openRawResource(int p0, android.util.TypedValue p1) throws android.content.res.Resources.NotFoundException { return null; }
public static class NotFoundException extends java.lang.RuntimeException {
public NotFoundException() {  }
public NotFoundException(String p0) {  }
public NotFoundException(String p0, Exception p1) {  }
}
public final class Theme {
Theme() {  }
public android.graphics.drawable.Drawable getDrawable(int p0) throws android.content.res.Resources.NotFoundException { return null; }
public android.content.res.Resources getResources() { return null; }
public boolean resolveAttribute(int p0, android.util.TypedValue p1, boolean p2) { return false; }
}
}
