package androidx.webkit;
public class WebMessageCompat {
WebMessageCompat() {  }
public static final int TYPE_STRING = (int) 0;
public String getData() { return null; }
public int getType() { return 0; }
}
