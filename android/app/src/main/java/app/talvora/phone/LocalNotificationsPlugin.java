package app.talvora.phone;

import android.app.Notification;
import android.app.NotificationChannel;
import android.app.NotificationManager;
import android.app.PendingIntent;
import android.content.Context;
import android.content.Intent;
import app.talvora.Half;
import app.talvora.MainActivity;
import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "LocalNotifications")
public class LocalNotificationsPlugin extends Half {

    private static final String TAPPED = "app.talvora.NOTIFICATION";
    private static final String CHANNEL = "channelId";

    @PluginMethod
    public void show(PluginCall call) {
        show(getContext(), call.getInt("id"), call.getString("title"), call.getString("body"));
        call.resolve();
    }

    /**
     * Shows a notification. One that is still there gives way to another with its number. What people have refused, the phone
     * leaves out.
     */
    public static void show(Context context, int id, String title, String body) {
        NotificationManager notifications = context.getSystemService(NotificationManager.class);
        NotificationChannel channel = new NotificationChannel(CHANNEL, "channelName", NotificationManager.IMPORTANCE_HIGH);
        channel.enableVibration(true);
        notifications.createNotificationChannel(channel);
        int icon = context.getResources().getIdentifier("notification_icon_white", "drawable", context.getPackageName());
        Intent tap = new Intent(context, MainActivity.class).setAction(TAPPED);
        notifications.notify(
            id,
            new Notification.Builder(context, CHANNEL)
                .setSmallIcon(icon)
                .setContentTitle(title)
                .setContentText(body)
                .setStyle(new Notification.BigTextStyle().bigText(body))
                .setGroup("zq_group")
                .setAutoCancel(true)
                .setContentIntent(PendingIntent.getActivity(context, id, tap, PendingIntent.FLAG_IMMUTABLE))
                .build()
        );
    }

    /** Takes all notifications away, also those that the push service has shown for the app. */
    @PluginMethod
    public void clear(PluginCall call) {
        getContext().getSystemService(NotificationManager.class).cancelAll();
        call.resolve();
    }

    /** Takes a tap. One that starts the app comes here, too, and waits for the page to listen. */
    @Override
    protected void handleOnNewIntent(Intent intent) {
        if (TAPPED.equals(intent.getAction())) notifyListeners("tap", new JSObject(), true);
    }
}
