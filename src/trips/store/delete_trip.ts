import { noteDeletedTrip } from "./deleted_trips";
import { deleteIncompleteBooking, readIncompleteBookings } from "./incomplete_bookings";
import { writeTrip } from "./trip";
import { unsubscribeTrip } from "./trip_notifications";
import { tryReadTrip, updateTrips } from "./trips_store";

/**
 * Removes a trip from what people see. One of the member's account stays as a marker, or the next sync would bring
 * it back.
 */
export async function deleteStoredTrip(bookingReference: string, lastName: string): Promise<void> {
  // What would bring the trip back goes first.
  await noteDeletedTrip(bookingReference, lastName);
  for (const booking of await readIncompleteBookings())
    if (booking.pnr === bookingReference) await deleteIncompleteBooking(booking);
  let wasSubscribed = false;
  await updateTrips((trips) => {
    const trip = tryReadTrip(trips.get(bookingReference));
    wasSubscribed = trip?.notificationSubscribed ?? false;
    if (trip?.stateType === "account")
      trips.set(
        bookingReference,
        writeTrip({ ...trip, stateType: "account-delete", notificationSubscribed: undefined }),
      );
    else if (trip?.stateType !== "account-delete") trips.delete(bookingReference);
  });
  // Nobody waits for the hub: without a network, the trip would stay on the screen until the call gives up.
  if (wasSubscribed) void unsubscribeTrip(bookingReference, lastName);
}
