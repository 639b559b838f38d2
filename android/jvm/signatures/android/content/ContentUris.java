package android.content;
public class ContentUris {
public ContentUris() {  }
public static android.net.Uri withAppendedId(android.net.Uri p0, long p1) { return null; }
}
