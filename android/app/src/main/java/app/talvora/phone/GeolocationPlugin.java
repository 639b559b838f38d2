package app.talvora.phone;

import android.location.Location;
import android.location.LocationListener;
import android.location.LocationManager;
import android.os.Bundle;
import android.os.Handler;
import android.os.Looper;
import app.talvora.Half;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** Asks the phone itself where it is. Google's services, by which others do that, aren't there. */
@CapacitorPlugin(name = "Geolocation")
public class GeolocationPlugin extends Half {

    private static final int TIME_LIMIT = 10_000;
    /** How exact a position has to be, in metres. Nobody has to wait for a better one. */
    private static final float GOOD = 50;

    @PluginMethod
    public void getCurrentPosition(PluginCall call) {
        getActivity().runOnUiThread(() -> new Search(call).start());
    }

    /** A search that listens to all providers, until one of them knows the place well or the time is up. */
    private class Search implements LocationListener {

        private final PluginCall call;
        private final LocationManager locations = getContext().getSystemService(LocationManager.class);
        private final Handler handler = new Handler(Looper.getMainLooper());
        private Location best;
        private boolean isOver;

        Search(PluginCall call) {
            this.call = call;
        }

        void start() {
            boolean isSearching = false;
            try {
                for (String provider : locations.getProviders(true)) {
                    // The passive provider only hears what other apps ask for, and is there even when people have switched off
                    // the others.
                    if (provider.equals(LocationManager.PASSIVE_PROVIDER)) continue;
                    locations.requestLocationUpdates(provider, 0, 0, this, Looper.getMainLooper());
                    isSearching = true;
                }
            } catch (SecurityException forbidden) {
                isSearching = false;
            }
            if (isSearching) handler.postDelayed(this::end, TIME_LIMIT);
            else end();
        }

        @Override
        public void onLocationChanged(Location location) {
            if (best == null || location.getAccuracy() < best.getAccuracy()) best = location;
            if (best.getAccuracy() <= GOOD) end();
        }

        private void end() {
            if (isOver) return;
            isOver = true;
            locations.removeUpdates(this);
            handler.removeCallbacksAndMessages(null);
            if (best == null) {
                call.reject("The phone can't tell where it is");
                return;
            }
            JSObject coords = new JSObject().put("latitude", best.getLatitude()).put("longitude", best.getLongitude());
            call.resolve(new JSObject().put("coords", coords));
        }

        // Older phones call these, and end the app when they are missing.

        @Override
        public void onStatusChanged(String provider, int status, Bundle extras) {}

        @Override
        public void onProviderEnabled(String provider) {}

        @Override
        public void onProviderDisabled(String provider) {}
    }
}
