package android.content;
public class IntentSender implements android.os.Parcelable {
IntentSender() {  }
public int describeContents() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static class SendIntentException extends android.util.AndroidException {
public SendIntentException() {  }
public SendIntentException(String p0) {  }
public SendIntentException(Exception p0) {  }
}
}
