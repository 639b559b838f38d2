package android.app;
public class TaskInfo {
TaskInfo() {  }
public boolean isVisible() { return false; }
public int numActivities;
}
