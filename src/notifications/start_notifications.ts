import { reaction } from "mobx";
import { globalActions } from "#/core/global_actions";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { membershipNumber } from "#/member/session/profile_readers";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { onLocalNotificationTap } from "#/platform/local_notifications";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { takePushEvents } from "#/platform/push_messages";
import { bookingNotifications, takenOffEarly, unsubscribeTrip } from "#/trips/store/trip_notifications";
import { onTripsStored } from "#/trips/store/trips_store";
import { refreshGeofences } from "./geofences/refresh_geofences";
import { subscribeBooking, tellUntoldEnds, unsubscribeBooking } from "./hub/booking_subscriptions";
import { messageStore } from "./hub/message_store";
import { migrateNotificationStore } from "./hub/older_messages";
import { noteMemberLeft } from "./hub/phone_registration";
import { openInboxAfterTap } from "./push/open_inbox";
import { onPushEvent } from "./push/push_messages";
import { registerAtHub, registerSoon, reRegisterPushToken } from "./push/push_token";

declare module "#/core/global_actions" {
  interface GlobalActions {
    /** Has the phone watch the airports' fences, as soon as it may. */
    "geofences:start": () => Promise<void>;
  }
}

/** Starts all that notifications need, once in a run, and for as long as that lasts. */
export function startNotifications(): void {
  messageStore.load();
  void migrateNotificationStore();
  bookingNotifications.subscribe = subscribeBooking;
  bookingNotifications.unsubscribe = unsubscribeBooking;
  for (const booking of takenOffEarly.splice(0)) void unsubscribeTrip(...booking);

  onSignedIn(() => {
    void messageStore.keep();
    void reRegisterPushToken("login");
    void refreshGeofences();
  });
  onSignedOut(({ membershipNumber }) => {
    noteMemberLeft(membershipNumber).catch(reportErrorWithApiHeaders);
    void reRegisterPushToken("logout");
    void refreshGeofences();
  });
  onTripsStored(() => void refreshGeofences());
  // The phone may find out late who is signed in.
  reaction(() => membershipNumber(SessionManager.profile), registerSoon);
  onForegroundChange((inForeground) => {
    if (!inForeground) return;
    void refreshGeofences();
    tellHub();
  });
  onNetworkChange((isUp) => isUp && tellHub());
  tellHub();
  globalActions["geofences:start"] ??= refreshGeofences;
  void refreshGeofences();

  onLocalNotificationTap(openInboxAfterTap).catch(reportErrorWithApiHeaders);
  takePushEvents(onPushEvent).catch(reportErrorWithApiHeaders);
}

/** Tells the hub what it hasn't heard yet, such as that a member has signed out without a network. */
function tellHub(): void {
  void registerAtHub();
  tellUntoldEnds().catch((error) => logDebug("_notificationUpdatePnrStatus", error));
}
