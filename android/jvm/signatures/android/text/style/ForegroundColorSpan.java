package android.text.style;
public class ForegroundColorSpan {
public ForegroundColorSpan(int p0) {  }
public ForegroundColorSpan(android.os.Parcel p0) {  }
public int describeContents() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
