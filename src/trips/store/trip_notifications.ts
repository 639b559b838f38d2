import { parseApiDateTime } from "#/core/dates/date_texts";
import { logDebug } from "#/core/report/app_log";
import type { Trip } from "./trip";

/** Each answers whether it worked. A booking that was subscribed before counts as subscribed. */
interface BookingNotifications {
  subscribe(bookingReference: string, lastName: string): Promise<boolean>;
  unsubscribe(bookingReference: string, lastName: string): Promise<boolean>;
}

/** Filled by the notifications. Until then nobody is subscribed, and each refresh asks again. */
export const bookingNotifications: Partial<BookingNotifications> = {};

/** Takes a booking off the notifications. Nothing when that failed. */
export async function unsubscribeTrip(
  bookingReference: string,
  lastName: string | null | undefined,
): Promise<boolean | undefined> {
  try {
    if (!lastName) throw new Error("[_notificationDeactivatePnr] lastName input is null");
    return await bookingNotifications.unsubscribe?.(bookingReference, lastName);
  } catch (error) {
    logDebug("_notificationUpdatePnrStatus", error);
    return undefined;
  }
}

async function subscribeTrip(bookingReference: string, lastName: string): Promise<boolean | undefined> {
  try {
    return await bookingNotifications.subscribe?.(bookingReference, lastName);
  } catch (error) {
    logDebug("_notificationPnr", error);
    return undefined;
  }
}

/**
 * Subscribes coming trips to notifications and takes flown ones off. Answers the same trips, with
 * `notificationSubscribed` as it is now; store them with `updateTrips`.
 */
export const updateTripNotifications = (trips: readonly Trip[]): Promise<Trip[]> =>
  Promise.all(trips.map(updateNotifications));

async function updateNotifications(trip: Trip): Promise<Trip> {
  const holdEnds = parseApiDateTime(trip.onHoldExpiry)?.getTime();
  const lastFlight = trip.bounds?.at(-1)?.segments?.at(-1);
  const departs = parseApiDateTime(lastFlight?.departure?.dateTime)?.getTime();
  const now = Date.now();
  if ((holdEnds !== undefined && holdEnds < now) || departs === undefined) return trip;
  const { bookingReference, lastName, notificationSubscribed } = trip;
  if (!bookingReference) return trip;
  if (departs > now)
    return (notificationSubscribed ?? (await subscribeTrip(bookingReference, lastName ?? "")))
      ? { ...trip, notificationSubscribed: true }
      : trip;
  return notificationSubscribed && (await unsubscribeTrip(bookingReference, lastName))
    ? { ...trip, notificationSubscribed: false }
    : trip;
}
