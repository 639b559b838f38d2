import { createServiceClient } from "#/core/http/api_services";
import { deleteIncompleteBooking, keepIncompleteBooking } from "./incomplete_bookings";
import { currentTabRequest, TabNavigationRequest } from "./tab_navigation_request";
import { type Trip, writeTrip } from "./trip";
import { fetchTripByReference } from "./trips_service";
import { type StoredTrips, tryReadTrip, updateTrips } from "./trips_store";

interface NewBooking {
  readonly bookingReference: string;
  readonly lastName: string;
  /** The route or component that asks, for the tab pages. */
  readonly from?: string;
}

/**
 * Puts a booking that people have just made or named among their trips, or brings it up to date there, and answers the
 * trip. Rejects when it can't be fetched or stored: it is then known as incomplete, and the next refresh of the trips
 * makes that good.
 */
export async function storeTripByReference({ bookingReference, lastName, from }: NewBooking): Promise<Trip> {
  const booking = { pnr: bookingReference, lastName };
  await keepIncompleteBooking(booking);
  const service = createServiceClient("mobile", { page: "dsp booking" });
  const trip = await fetchTripByReference(service, bookingReference, { lastName, stateType: "manual" });
  // Half an answer would take the flights away from a trip that is there, and show a new one without any.
  if (!trip.flightType && !trip.bounds?.length) throw new Error("The trips service has no such booking");
  await updateTrips((trips) => putTrip(trips, trip.bookingReference ?? bookingReference, trip));
  await deleteIncompleteBooking(booking);
  currentTabRequest.set(new TabNavigationRequest({ name: "trips", from }));
  return trip;
}

/** What the phone alone knows of a trip stays. One that people have deleted comes back when they name it themselves. */
export function putTrip(trips: StoredTrips, key: string, trip: Trip): void {
  const { stateType, notificationSubscribed } = tryReadTrip(trips.get(key)) ?? {};
  const isOfAccount = stateType === "account";
  trips.set(key, writeTrip({ ...trip, notificationSubscribed, ...(isOfAccount && { stateType }) }));
}
