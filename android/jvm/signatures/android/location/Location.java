package android.location;
public class Location implements android.os.Parcelable {
public Location(String p0) {  }
public Location(android.location.Location p0) {  }
public static String convert(double p0, int p1) { return null; }
public static double convert(String p0) { return 0; }
public int describeContents() { return 0; }
public float getAccuracy() { return 0; }
public android.os.Bundle getExtras() { return null; }
public double getLatitude() { return 0; }
public double getLongitude() { return 0; }
public void reset() {}
public void set(android.location.Location p0) {}
public void setExtras(android.os.Bundle p0) {}
public void writeToParcel(android.os.Parcel p0, int p1) {}
}
