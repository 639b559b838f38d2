package android.os;
public interface Parcelable {
public int describeContents();
}
