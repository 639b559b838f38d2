package android.content.res;
public final class Configuration implements java.lang.Comparable<android.content.res.Configuration>, android.os.Parcelable {
public Configuration() {  }
public Configuration(android.content.res.Configuration p0) {  }
public int compareTo(android.content.res.Configuration p0) { return 0; }
public int describeContents() { return 0; }
public boolean equals(android.content.res.Configuration p0) { return false; }
public int getLayoutDirection() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final int UI_MODE_NIGHT_MASK = (int) 48;
public static final int UI_MODE_NIGHT_YES = (int) 32;
public float fontScale;
public int keyboard;
public java.util.Locale locale;
public int navigation;
public int uiMode;
}
