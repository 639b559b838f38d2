package app.talvora.phone;

import android.content.Intent;
import android.provider.CalendarContract;
import app.talvora.Half;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.time.LocalDateTime;
import java.time.ZoneId;
import org.json.JSONException;

/** Opens the phone's calendar with an event, which people save there. */
@CapacitorPlugin(name = "DeviceCalendar")
public class DeviceCalendarPlugin extends Half {

    @PluginMethod
    public void addEvent(PluginCall call) {
        answer(call, Runnable::run, () -> {
            getActivity().startActivity(describe(call));
            return null;
        });
    }

    private static Intent describe(PluginCall call) throws JSONException {
        return new Intent(Intent.ACTION_INSERT, CalendarContract.Events.CONTENT_URI)
            .putExtra(CalendarContract.Events.TITLE, call.getString("title"))
            .putExtra(CalendarContract.Events.DESCRIPTION, call.getString("description"))
            .putExtra(CalendarContract.Events.EVENT_LOCATION, call.getString("location"))
            .putExtra(CalendarContract.EXTRA_EVENT_BEGIN_TIME, readTime(call.getString("start")))
            .putExtra(CalendarContract.EXTRA_EVENT_END_TIME, readTime(call.getString("end")))
            .putExtra(CalendarContract.EXTRA_EVENT_ALL_DAY, call.getBoolean("isAllDay", false))
            .putExtra(Intent.EXTRA_EMAIL, call.getArray("invites").join(",").replace("\"", ""));
    }

    /** A time of the phone's own clock. */
    private static long readTime(String time) {
        return LocalDateTime.parse(time.substring(0, 19)).atZone(ZoneId.systemDefault()).toInstant().toEpochMilli();
    }
}
