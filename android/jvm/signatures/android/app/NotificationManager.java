package android.app;
public class NotificationManager {
NotificationManager() {  }
public boolean areNotificationsEnabled() { return false; }
public void cancel(int p0) {}
public void cancel(String p0, int p1) {}
public void cancelAll() {}
public void createNotificationChannel(android.app.NotificationChannel p0) {}
public void notify(int p0, android.app.Notification p1) {}
public void notify(String p0, int p1, android.app.Notification p2) {}
public static final int IMPORTANCE_HIGH = (int) 4;
public static final int IMPORTANCE_LOW = (int) 2;
}
