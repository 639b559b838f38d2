package android.graphics.drawable;
public final class Icon implements android.os.Parcelable {
Icon() {  }
public static android.graphics.drawable.Icon createWithResource(android.content.Context p0, int p1) { return null; }
public static android.graphics.drawable.Icon createWithResource(String p0, int p1) { return null; }
public int describeContents() { return 0; }
public int getResId() { return 0; }
public int getType() { return 0; }
public android.net.Uri getUri() { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
