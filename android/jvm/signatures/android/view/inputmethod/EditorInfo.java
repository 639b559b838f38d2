package android.view.inputmethod;
public class EditorInfo implements android.os.Parcelable {
public EditorInfo() {  }
public int describeContents() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public android.os.Bundle extras;
public int fieldId;
public String packageName;
}
