package android.graphics;
public final class Bitmap implements android.os.Parcelable {
Bitmap() {  }
public int describeContents() { return 0; }
public void recycle() {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
