import { parseApiDateTime } from "#/core/dates/date_texts";
import { hasFlown, isGone, lastFlightOf } from "#/trips/rules/trip_now";
import type { Trip } from "#/trips/store/trip";
import { subscribeTrip, unsubscribeTrip } from "#/trips/store/trip_notifications";

/**
 * Subscribes coming trips to notifications and takes flown ones off. Answers the same trips, with
 * `notificationSubscribed` as it is now; store them with `updateTrips`.
 */
export const updateTripNotifications = (trips: readonly Trip[]): Promise<Trip[]> =>
  Promise.all(trips.map(updateNotifications));

async function updateNotifications(trip: Trip): Promise<Trip> {
  const holdEnds = parseApiDateTime(trip.onHoldExpiry)?.getTime();
  const departure = lastFlightOf(trip)?.flight.departure?.dateTime;
  if ((holdEnds !== undefined && holdEnds < Date.now()) || !parseApiDateTime(departure)) return trip;
  const { bookingReference, lastName, notificationSubscribed } = trip;
  if (!bookingReference || isGone(trip)) return trip;
  // A phone whose clock was ahead may have taken a coming trip for a flown one.
  if (!hasFlown(trip))
    return notificationSubscribed || (await subscribeTrip(bookingReference, lastName ?? ""))
      ? { ...trip, notificationSubscribed: true }
      : trip;
  return notificationSubscribed && (await unsubscribeTrip(bookingReference, lastName))
    ? { ...trip, notificationSubscribed: false }
    : trip;
}
