package android.app;
public class ActivityManager {
ActivityManager() {  }
public java.util.List<android.app.ActivityManager.AppTask> getAppTasks() { return null; }
public static class AppTask {
AppTask() {  }
public android.app.ActivityManager.RecentTaskInfo getTaskInfo() { return null; }
public void moveToFront() {}
public void startActivity(android.content.Context p0, android.content.Intent p1, android.os.Bundle p2) {}
}
public static class RecentTaskInfo extends android.app.TaskInfo implements android.os.Parcelable {
public RecentTaskInfo() {  }
public int describeContents() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public CharSequence description;
public int id;
}
}
