package android.net;
public abstract class Uri implements java.lang.Comparable<android.net.Uri>, android.os.Parcelable {
Uri() {  }
public abstract android.net.Uri.Builder buildUpon();
public int compareTo(android.net.Uri p0) { return 0; }
public static String decode(String p0) { return null; }
public static String encode(String p0) { return null; }
public static String encode(String p0, String p1) { return null; }
public static android.net.Uri fromParts(String p0, String p1, String p2) { return null; }
public abstract String getAuthority();
public abstract String getEncodedAuthority();
public abstract String getEncodedFragment();
public abstract String getEncodedPath();
public abstract String getEncodedQuery();
public abstract String getEncodedSchemeSpecificPart();
public abstract String getEncodedUserInfo();
public abstract String getFragment();
public abstract String getHost();
public abstract String getLastPathSegment();
public abstract String getPath();
public abstract java.util.List<java.lang.String> getPathSegments();
public abstract int getPort();
public abstract String getQuery();
public String getQueryParameter(String p0) { return null; }
public abstract String getScheme();
public abstract String getSchemeSpecificPart();
public abstract String getUserInfo();
public abstract boolean isHierarchical();
public abstract boolean isRelative();
public static android.net.Uri parse(String p0) { return null; }
public abstract String toString();
public static android.net.Uri withAppendedPath(android.net.Uri p0, String p1) { return null; }
public static void writeToParcel(android.os.Parcel p0, android.net.Uri p1) {}
public static final android.net.Uri EMPTY = null;
public static final class Builder {
public Builder() {  }
public android.net.Uri.Builder appendPath(String p0) { return null; }
public android.net.Uri.Builder authority(String p0) { return null; }
public android.net.Uri build() { return null; }
public android.net.Uri.Builder clearQuery() { return null; }
public android.net.Uri.Builder fragment(String p0) { return null; }
public android.net.Uri.Builder path(String p0) { return null; }
public android.net.Uri.Builder query(String p0) { return null; }
public android.net.Uri.Builder scheme(String p0) { return null; }
}
}
