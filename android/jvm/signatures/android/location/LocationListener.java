package android.location;
public interface LocationListener {
public void onLocationChanged(android.location.Location p0);
public default void onLocationChanged(java.util.List<android.location.Location> p0) {}
public default void onProviderDisabled(String p0) {}
public default void onProviderEnabled(String p0) {}
public default void onStatusChanged(String p0, int p1, android.os.Bundle p2) {}
}
