import { globalActions } from "#/core/global_actions";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { onLocalNotificationTap } from "#/platform/local_notifications";
import { onForegroundChange } from "#/platform/phone_app";
import { takePushEvents } from "#/platform/push_messages";
import { bookingNotifications } from "#/trips/store/trip_notifications";
import { onTripsStored } from "#/trips/store/trips_store";
import { refreshGeofences } from "./geofences/refresh_geofences";
import { subscribeBookingNotifications, unsubscribeBookingNotifications } from "./hub/hub_service";
import { messageStore } from "./hub/message_store";
import { migrateNotificationStore } from "./hub/older_messages";
import { openInboxAfterTap } from "./push/open_inbox";
import { onPushEvent } from "./push/push_messages";
import { reRegisterPushToken } from "./push/push_token";

declare module "#/core/global_actions" {
  interface GlobalActions {
    /** Has the phone watch the airports' fences, as soon as it may. */
    "geofences:start": () => Promise<void>;
  }
}

/** Once in a run, and all of it for as long as that lasts. */
export function startNotifications(): void {
  messageStore.load();
  void migrateNotificationStore();
  bookingNotifications.subscribe = subscribeBookingNotifications;
  bookingNotifications.unsubscribe = unsubscribeBookingNotifications;

  onSignedIn(({ membershipNumber }) => {
    void messageStore.keepForMember();
    void reRegisterPushToken("login", membershipNumber);
    void refreshGeofences();
  });
  onSignedOut(() => {
    void reRegisterPushToken("logout", undefined);
    void refreshGeofences();
  });
  onTripsStored(() => void refreshGeofences());
  onForegroundChange((inForeground) => inForeground && void refreshGeofences());
  globalActions["geofences:start"] ??= refreshGeofences;
  void refreshGeofences();

  onLocalNotificationTap(openInboxAfterTap).catch(reportErrorWithApiHeaders);
  takePushEvents(onPushEvent).catch(reportErrorWithApiHeaders);
}
