package android.provider;
public final class CalendarContract {
CalendarContract() {  }
public static final android.net.Uri CONTENT_URI = null;
public static final String EXTRA_EVENT_ALL_DAY = "allDay";
public static final String EXTRA_EVENT_BEGIN_TIME = "beginTime";
public static final String EXTRA_EVENT_END_TIME = "endTime";
protected static interface CalendarColumns {
public static final String VISIBLE = "visible";
}
protected static interface CalendarSyncColumns {
}
public static final class Events implements android.provider.BaseColumns, android.provider.CalendarContract.CalendarColumns, android.provider.CalendarContract.EventsColumns, android.provider.CalendarContract.SyncColumns {
Events() {  }
public static final android.net.Uri CONTENT_URI = null;
}
protected static interface EventsColumns {
public static final String DESCRIPTION = "description";
public static final String EVENT_LOCATION = "eventLocation";
public static final String TITLE = "title";
}
protected static interface SyncColumns extends android.provider.CalendarContract.CalendarSyncColumns {
}
}
