package android.app.job;
public class JobInfo implements android.os.Parcelable {
JobInfo() {  }
public int describeContents() { return 0; }
public android.content.ClipData getClipData() { return null; }
public int getId() { return 0; }
public void writeToParcel(android.os.Parcel p0, int p1) {}
public static final int NETWORK_TYPE_ANY = (int) 1;
public static final class Builder {
public Builder(int p0, android.content.ComponentName p1) {  }
public android.app.job.JobInfo build() { return null; }
public android.app.job.JobInfo.Builder setPersisted(boolean p0) { return null; }
public android.app.job.JobInfo.Builder setRequiredNetworkType(int p0) { return null; }
}
}
