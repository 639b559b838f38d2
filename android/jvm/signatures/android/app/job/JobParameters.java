package android.app.job;
public class JobParameters implements android.os.Parcelable {
JobParameters() {  }
public int describeContents() { return 0; }
public android.content.ClipData getClipData() { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
