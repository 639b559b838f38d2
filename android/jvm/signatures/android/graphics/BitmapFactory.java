package android.graphics;
public class BitmapFactory {
public BitmapFactory() {  }
public static android.graphics.Bitmap decodeStream(java.io.InputStream p0) { return null; }
}
