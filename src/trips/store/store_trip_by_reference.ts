import { repeatedQuestion } from "#/core/ask_again";
import { createServiceClient } from "#/core/http/api_services";
import { memberTokens } from "#/core/http/member_tokens";
import { forgetDeletedTrip } from "./deleted_trips";
import {
  deleteIncompleteBooking,
  giveUpIncompleteBooking,
  type IncompleteBooking,
  keepIncompleteBooking,
  readIncompleteBookings,
} from "./incomplete_bookings";
import { hasFlights, type Trip, writeTrip } from "./trip";
import { latestTripsChange, TripsChange } from "./trips_change";
import { fetchTripByReference, isBookingGone } from "./trips_service";
import { type StoredTrips, tryReadTrip, updateTrips } from "./trips_store";

interface NewBooking {
  readonly bookingReference: string;
  readonly lastName: string;
  /** The route or component that asks, for the tab pages. */
  readonly from?: string;
  /** Whether people have named the booking, as they may do for somebody else. What members book is their account's instead. */
  readonly isAddedByHand?: boolean;
}

/**
 * Puts a booking that people have just made or named among their trips, or brings it up to date there, and answers the
 * trip. Rejects when it can't be fetched or stored: it is then known as incomplete, and asked for again by itself.
 */
export async function storeTripByReference(booking: NewBooking): Promise<Trip> {
  const { bookingReference: pnr, lastName, isAddedByHand } = booking;
  try {
    await keepIncompleteBooking({ pnr, lastName }, { isAddedByHand });
    return await bringTrip(booking);
  } catch (failure) {
    completeLater();
    throw failure;
  }
}

/** Fetches the trip of a booking and stores it. `isWanted` is asked once the trip has come, which may take a while. */
async function bringTrip(booking: NewBooking, isWanted = async () => true): Promise<Trip> {
  const { bookingReference, lastName, from, isAddedByHand = false } = booking;
  const { session, auth } = memberTokens;
  const isOfAccount = auth !== undefined && !isAddedByHand;
  const service = createServiceClient("mobile", { page: "dsp booking" });
  const stateType = isOfAccount ? "account" : "manual";
  const trip = await fetchTripByReference(service, bookingReference, { lastName, stateType });
  // Half an answer would take the flights away from a trip that is there, and show a new one without any.
  if (!hasFlights(trip)) throw new Error("The trips service has no such booking");
  if (!(await isWanted())) return trip;
  await allowTrip(trip, bookingReference, lastName);
  await updateTrips((trips) => {
    if (isOfAccount && session !== memberTokens.session)
      throw new DOMException("The member who has booked it has left", "AbortError");
    putTrip(trips, trip.bookingReference ?? bookingReference, trip);
  });
  await deleteIncompleteBooking({ pnr: bookingReference, lastName });
  announceNewTrips(from);
  return trip;
}

/**
 * Brings the bookings that a web page or a booking has named, but that couldn't be fetched then. Rejects with the first
 * failure.
 */
export async function completeBookings(): Promise<void> {
  const bookings = await readIncompleteBookings();
  const results = await Promise.allSettled(
    bookings.map(async (booking) => {
      try {
        const { pnr: bookingReference, lastName, isOfMember } = booking;
        await bringTrip({ bookingReference, lastName, isAddedByHand: !isOfMember, from: "/my_trips" }, () =>
          isIncomplete(booking),
        );
      } catch (failure) {
        if (!isBookingGone(failure)) throw failure;
        await giveUpIncompleteBooking(booking);
      }
    }),
  );
  for (const result of results) if (result.status === "rejected") throw result.reason;
}

/**
 * Whether a booking is still incomplete. Otherwise it has come another way meanwhile, and people may even have deleted it
 * since.
 */
const isIncomplete = async ({ pnr, lastName }: IncompleteBooking): Promise<boolean> =>
  (await readIncompleteBookings()).some((one) => one.pnr === pnr && one.lastName === lastName);

/**
 * Asks for incomplete bookings again and again: people look for what they have just paid for, and the trips service may hear of
 * it some minutes later.
 */
export const completeLater = repeatedQuestion(async () => {
  await completeBookings();
  return (await readIncompleteBookings()).length > 0;
});

/** The account may list what was added by hand, too. With the next sync it is the member's. */
export function announceNewTrips(from: string | undefined): void {
  latestTripsChange.set(new TripsChange(from, { asksAccount: memberTokens.auth !== undefined }));
}

/** Lets a deleted trip come back. People want it, or it would go again with their next sign-in. */
export async function allowTrip(trip: Trip, reference = trip.bookingReference, name?: string): Promise<void> {
  for (const lastName of new Set([name, trip.lastName]))
    if (reference && lastName) await forgetDeletedTrip(reference, lastName);
}

/** What the phone alone knows of a trip stays, unless people had deleted it. */
export function putTrip(trips: StoredTrips, key: string, trip: Trip): void {
  const { stateType, notificationSubscribed } = tryReadTrip(trips.get(key)) ?? {};
  const isNew = stateType === "account-delete";
  trips.set(
    key,
    writeTrip({
      ...trip,
      notificationSubscribed: isNew ? undefined : notificationSubscribed,
      ...(stateType === "account" && { stateType }),
    }),
  );
}
