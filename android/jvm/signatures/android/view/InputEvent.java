package android.view;
public abstract class InputEvent implements android.os.Parcelable {
InputEvent() {  }
public int describeContents() { return 0; }
public abstract int getDeviceId();
public abstract long getEventTime();
public abstract int getSource();
}
