package android.location;
public class LocationManager {
LocationManager() {  }
public void addProximityAlert(double p0, double p1, float p2, long p3, android.app.PendingIntent p4) {}
public java.util.List<java.lang.String> getProviders(boolean p0) { return null; }
public void removeProximityAlert(android.app.PendingIntent p0) {}
public void removeUpdates(android.location.LocationListener p0) {}
public void removeUpdates(android.app.PendingIntent p0) {}
public void requestLocationUpdates(String p0, long p1, float p2, android.location.LocationListener p3) {}
public void requestLocationUpdates(String p0, long p1, float p2, android.location.LocationListener p3, android.os.Looper p4) {}
public void requestLocationUpdates(String p0, long p1, float p2, java.util.concurrent.Executor p3, android.location.LocationListener p4) {}
public void requestLocationUpdates(String p0, long p1, float p2, android.app.PendingIntent p3) {}
public static final String KEY_PROXIMITY_ENTERING = "entering";
public static final String PASSIVE_PROVIDER = "passive";
}
