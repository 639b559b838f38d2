package android.content;
public class ClipData implements android.os.Parcelable {
public ClipData(CharSequence p0, String[] p1, android.content.ClipData.Item p2) {  }
public ClipData(android.content.ClipData p0) {  }
public int describeContents() { return 0; }
public android.content.ClipData.Item getItemAt(int p0) { return null; }
public int getItemCount() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static class Item {
public Item(CharSequence p0) {  }
public Item(CharSequence p0, String p1) {  }
public Item(android.content.Intent p0) {  }
public Item(android.net.Uri p0) {  }
public Item(CharSequence p0, android.content.Intent p1, android.net.Uri p2) {  }
public Item(CharSequence p0, String p1, android.content.Intent p2, android.net.Uri p3) {  }
public android.content.Intent getIntent() { return null; }
public CharSequence getText() { return null; }
public android.net.Uri getUri() { return null; }
}
}
