package android.os;
public interface Parcelable {
public int describeContents();
public void writeToParcel(android.os.Parcel p0, int p1);
}
