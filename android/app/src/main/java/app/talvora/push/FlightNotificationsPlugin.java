package app.talvora.push;

import android.app.Notification;
import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.content.Context;
import android.content.Intent;
import android.graphics.Color;
import android.graphics.drawable.Icon;
import android.text.SpannableString;
import android.text.TextUtils;
import android.text.style.ForegroundColorSpan;
import app.talvora.Half;
import app.talvora.MainActivity;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.StringJoiner;

/** The notification that stays for as long as people can check in for their flight. It ends by itself, too. */
@CapacitorPlugin(name = "androidInteractiveNotifications")
public class FlightNotificationsPlugin extends Half {

    private static final String CHANNEL = "flight";
    /** The notification's number. Those of messages begin with 100. */
    private static final int ID = 1;

    private NotificationManager notifications;

    @Override
    public void load() {
        notifications = getContext().getSystemService(NotificationManager.class);
    }

    @PluginMethod
    public void startNotifications(PluginCall call) {
        show(call);
    }

    @PluginMethod
    public void updateNotifications(PluginCall call) {
        show(call);
    }

    @PluginMethod
    public void endNotifications(PluginCall call) {
        notifications.cancel(ID);
        call.resolve();
    }

    private void show(PluginCall call) {
        Context context = getContext();
        JSObject flight = call.getObject("payload");
        CharSequence name = context.getApplicationInfo().loadLabel(context.getPackageManager());
        notifications.createNotificationChannel(new NotificationChannel(CHANNEL, name, NotificationManager.IMPORTANCE_LOW));
        String times = join(flight, " – ", "flightActualDepartureTime", "flightActualArrivalTime");
        CharSequence state = TextUtils.concat(status(flight), times);
        String closing = join(flight, " ", "activityAction", "activityValue");
        CharSequence all = TextUtils.concat(state, "\n", closing, "\n", join(flight, "\n", "flightDate", "lastUpdatedAt"));
        String route = join(flight, " – ", "flightFrom", "flightTo");
        Intent app = new Intent(context, MainActivity.class);
        Notification.Builder notification = new Notification.Builder(context, CHANNEL)
            .setSmallIcon(icon(flight.getString("appBarIcon")))
            .setLargeIcon(Icon.createWithResource(context, icon(flight.getString("appIcon"))))
            .setContentTitle(flight.getString("operatingAirlineCode", "") + "  " + route)
            .setContentText(state)
            .setStyle(new Notification.BigTextStyle().bigText(all))
            .setProgress(100, flight.getInteger("progress", 0), false)
            .setOngoing(true)
            .setOnlyAlertOnce(true)
            .setContentIntent(PendingIntent.getActivity(context, ID, app, PendingIntent.FLAG_IMMUTABLE))
            .setTimeoutAfter(Math.max(1, call.getLong("endsAt") - System.currentTimeMillis()));
        notifications.notify(ID, notification.build());
        call.resolve();
    }

    /** The flight's status, in its own colour. */
    private static CharSequence status(JSObject flight) {
        String text = flight.getString("flightStatus", "");
        String color = flight.getString("flightStatusColor", "");
        if (text.isEmpty()) return text;
        SpannableString status = new SpannableString(text + "  ");
        if (!color.isEmpty()) status.setSpan(new ForegroundColorSpan(Color.parseColor(color)), 0, text.length(), 0);
        return status;
    }

    /** The known ones of some texts, joined. */
    private static String join(JSObject flight, String separator, String... keys) {
        StringJoiner known = new StringJoiner(separator);
        for (String key : keys) {
            String text = flight.getString(key, "");
            if (!text.isEmpty()) known.add(text);
        }
        return known.toString();
    }

    private int icon(String name) {
        return getContext().getResources().getIdentifier(name, "drawable", getContext().getPackageName());
    }
}
