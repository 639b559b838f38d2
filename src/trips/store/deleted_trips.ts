import * as v from "valibot";
import { subjectOf } from "#/core/http/auth_token";
import { memberTokens } from "#/core/http/member_tokens";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";

/**
 * Marks of the trips that members have deleted. They are the phone's, or each new sign-in would bring back what its member has
 * deleted. Nobody can read a booking or a member in them. Others keep their trips, also when they share the booking.
 */
const deletedTrips = sharedEntry(
  secureEntry("phone", "trips", "deleted", v.array(v.string())),
  (marks) => !marks.length,
);

/**
 * Notes a trip that a member deletes. Nothing brings back what guests delete, and it may lie in the account of whoever signs in
 * next.
 */
export async function noteDeletedTrip(bookingReference: string, lastName: string): Promise<void> {
  if (!memberTokens.auth) return;
  const mark = await markOf(bookingReference, lastName);
  await deletedTrips.update((marks = []) => [...marks.filter((other) => other !== mark), mark]);
}

export async function forgetDeletedTrip(bookingReference: string, lastName: string): Promise<void> {
  const mark = await markOf(bookingReference, lastName);
  await deletedTrips.update((marks = []) => marks.filter((other) => other !== mark));
}

/** Leaves out the bookings that people have deleted on this phone. */
export async function withoutDeletedTrips<
  Booking extends { bookingReference?: string | undefined; lastName?: string | undefined },
>(bookings: readonly Booking[]): Promise<Booking[]> {
  const marks = new Set(await deletedTrips.read());
  if (!marks.size) return [...bookings];
  const known = await Promise.all(
    bookings.map(({ bookingReference = "", lastName = "" }) => markOf(bookingReference, lastName)),
  );
  return bookings.filter((_, place) => !marks.has(known[place] ?? ""));
}

async function markOf(bookingReference: string, lastName: string): Promise<string> {
  const member = memberTokens.auth && subjectOf(memberTokens.auth);
  const text = `${bookingReference} ${lastName} ${member}`.toUpperCase();
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...new Uint8Array(digest)));
}
