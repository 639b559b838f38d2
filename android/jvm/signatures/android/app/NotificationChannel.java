package android.app;
public final class NotificationChannel implements android.os.Parcelable {
public NotificationChannel(String p0, CharSequence p1, int p2) {  }
public int describeContents() { return 0; }
public void enableVibration(boolean p0) {}
public String getDescription() { return null; }
public String getId() { return null; }
public CharSequence getName() { return null; }
public void setGroup(String p0) {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
