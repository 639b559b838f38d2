package android.graphics;
public final class Bitmap implements android.os.Parcelable {
Bitmap() {  }
public int describeContents() { return 0; }
}
