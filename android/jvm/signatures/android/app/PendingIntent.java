package android.app;
public final class PendingIntent implements android.os.Parcelable {
PendingIntent() {  }
public void cancel() {}
public int describeContents() { return 0; }
public static android.app.PendingIntent getActivity(android.content.Context p0, int p1, android.content.Intent p2, int p3) { return null; }
public static android.app.PendingIntent getActivity(android.content.Context p0, int p1, android.content.Intent p2, int p3, android.os.Bundle p4) { return null; }
public static android.app.PendingIntent getBroadcast(android.content.Context p0, int p1, android.content.Intent p2, int p3) { return null; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final int FLAG_IMMUTABLE = (int) 67108864;
public static final int FLAG_MUTABLE = (int) 33554432;
public static final int FLAG_UPDATE_CURRENT = (int) 134217728;
}
