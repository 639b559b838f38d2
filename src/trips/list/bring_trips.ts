import { reportFailure } from "#/core/http/api_error";
import { SessionManager } from "#/member/session/session_manager";
import {
  isBookingGone,
  refreshTripNotifications,
  refreshTripsAndFlights,
} from "#/trips/refresh/refresh_trips";
import { giveUpIncompleteBooking, readIncompleteBookings } from "#/trips/store/incomplete_bookings";
import { bringMemberTrips } from "#/trips/store/member_trips_sync";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import type { TripEntry } from "./trip_lists";

// Each stores what has come, also when something else of it has failed. Then it rejects with the first failure.

/** Those that lie in the member's account. */
export async function bringAccountTrips(): Promise<void> {
  const { lastName } = SessionManager.profile;
  if (lastName) await bringMemberTrips(lastName);
}

/** Those that a web page or a booking has named, but that couldn't be fetched then. */
export async function completeBookings(): Promise<void> {
  const bookings = await readIncompleteBookings();
  const results = await Promise.allSettled(
    bookings.map(async (booking) => {
      try {
        const { pnr: bookingReference, lastName, isOfMember } = booking;
        const isAddedByHand = !isOfMember;
        await storeTripByReference({ bookingReference, lastName, isAddedByHand, from: "/my_trips" });
      } catch (failure) {
        if (!isBookingGone(failure)) throw failure;
        await giveUpIncompleteBooking(booking);
      }
    }),
  );
  for (const result of results) if (result.status === "rejected") throw result.reason;
}

export async function fetchTrips(trips: readonly TripEntry[], signal: AbortSignal): Promise<void> {
  const { lastName } = SessionManager.profile;
  const failure = await refreshTripsAndFlights(new Map(trips), { signal, lastName: lastName ?? undefined });
  if (signal.aborted) return;
  void refreshTripNotifications(trips.map(([reference]) => reference)).catch(reportFailure);
  if (failure !== undefined) throw failure;
}
