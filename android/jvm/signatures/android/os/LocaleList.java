package android.os;
public final class LocaleList implements android.os.Parcelable {
public LocaleList(java.util.Locale... p0) {  }
public int describeContents() { return 0; }
public java.util.Locale get(int p0) { return null; }
public static android.os.LocaleList getDefault() { return null; }
public int indexOf(java.util.Locale p0) { return 0; }
public boolean isEmpty() { return false; }
public static void setDefault(android.os.LocaleList p0) {}
public int size() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
