package android.content.res;
public final class AssetManager implements java.lang.AutoCloseable {
AssetManager() {  }
public void close() {}
public String[] list(String p0) throws java.io.IOException { return null; }
public java.io.InputStream open(String p0) throws java.io.IOException { return null; }
public java.io.InputStream open(String p0, int p1) throws java.io.IOException { return null; }
public static final int ACCESS_STREAMING = (int) 2;
}
