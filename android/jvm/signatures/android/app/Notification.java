package android.app;
public class Notification implements android.os.Parcelable {
public Notification() {  }
public Notification(int p0, CharSequence p1, long p2) {  }
public Notification(android.os.Parcel p0) {  }
public android.app.Notification clone() { return null; }
public int describeContents() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public int color;
public android.os.Bundle extras;
public int flags;
public int icon;
public int number;
public long when;
public static class BigTextStyle extends android.app.Notification.Style {
public BigTextStyle() {  }
public BigTextStyle(android.app.Notification.Builder p0) {  }
public android.app.Notification.BigTextStyle bigText(CharSequence p0) { return null; }
}
public static class Builder {
public Builder(android.content.Context p0, String p1) {  }
public Builder(android.content.Context p0) {  }
public android.app.Notification build() { return null; }
public android.os.Bundle getExtras() { return null; }
public android.app.Notification.Builder setAutoCancel(boolean p0) { return null; }
public android.app.Notification.Builder setContentIntent(android.app.PendingIntent p0) { return null; }
public android.app.Notification.Builder setContentText(CharSequence p0) { return null; }
public android.app.Notification.Builder setContentTitle(CharSequence p0) { return null; }
public android.app.Notification.Builder setExtras(android.os.Bundle p0) { return null; }
public android.app.Notification.Builder setGroup(String p0) { return null; }
public android.app.Notification.Builder setLargeIcon(android.graphics.Bitmap p0) { return null; }
public android.app.Notification.Builder setLargeIcon(android.graphics.drawable.Icon p0) { return null; }
public android.app.Notification.Builder setOngoing(boolean p0) { return null; }
public android.app.Notification.Builder setOnlyAlertOnce(boolean p0) { return null; }
public android.app.Notification.Builder setProgress(int p0, int p1, boolean p2) { return null; }
public android.app.Notification.Builder setSmallIcon(int p0) { return null; }
public android.app.Notification.Builder setSmallIcon(int p0, int p1) { return null; }
public android.app.Notification.Builder setSmallIcon(android.graphics.drawable.Icon p0) { return null; }
public android.app.Notification.Builder setStyle(android.app.Notification.Style p0) { return null; }
public android.app.Notification.Builder setTimeoutAfter(long p0) { return null; }
public android.app.Notification.Builder setVisibility(int p0) { return null; }
}
public abstract static class Style {
public Style() {  }
public android.app.Notification build() { return null; }
}
}
