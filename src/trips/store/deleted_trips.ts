import * as v from "valibot";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";

/** The phone's, or each new sign-in would bring back what people have deleted. Nobody can read a booking in it. */
const deletedTrips = sharedEntry(
  secureEntry("phone", "trips", "deleted", v.array(v.string())),
  (marks) => !marks.length,
);

export async function noteDeletedTrip(bookingReference: string, lastName: string): Promise<void> {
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
  const text = `${bookingReference} ${lastName}`.toUpperCase();
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...new Uint8Array(digest)));
}
