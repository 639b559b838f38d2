package android.view.inputmethod;
public class EditorInfo implements android.os.Parcelable {
public EditorInfo() {  }
public int describeContents() { return 0; }
public int fieldId;
public String packageName;
}
