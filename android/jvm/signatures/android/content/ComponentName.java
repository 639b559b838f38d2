package android.content;
public final class ComponentName implements java.lang.Cloneable, java.lang.Comparable<android.content.ComponentName>, android.os.Parcelable {
public ComponentName(String p0, String p1) {  }
public ComponentName(android.content.Context p0, String p1) {  }
public ComponentName(android.content.Context p0, Class<?> p1) {  }
public ComponentName(android.os.Parcel p0) {  }
public android.content.ComponentName clone() { return null; }
public int compareTo(android.content.ComponentName p0) { return 0; }
public int describeContents() { return 0; }
public String getPackageName() { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static void writeToParcel(android.content.ComponentName p0, android.os.Parcel p1) {}
}
