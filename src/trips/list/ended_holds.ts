import * as v from "valibot";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { hashOf } from "#/core/hash_of";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import { isComplete, type Trip } from "#/trips/store/trip";
import type { TripEntry } from "./trip_lists";

/** Until when people can pay for the bookings that they have seen on hold. Nothing here tells of a booking: each is a number. */
const seen = followedEntry(localEntry("phone", "seen_on_hold", v.record(v.string(), v.number())));

const endOfHold = ({ onHoldExpiry }: Trip): number | undefined => parseApiDateTime(onHoldExpiry)?.getTime();

/** The bookings that people have seen on hold and whose time to pay is over, until people have read so. */
export const endedHolds = (trips: readonly TripEntry[], now: number): readonly TripEntry[] =>
  trips.filter(
    ([reference, trip]) =>
      isComplete(trip) && (endOfHold(trip) ?? now) < now && seen.read()?.[hashOf(reference)] !== undefined,
  );

/** Notes which bookings people see on hold. */
export function noteHolds(trips: readonly TripEntry[], now: number): void {
  const held = trips.flatMap(([reference, trip]) => {
    const end = endOfHold(trip) ?? 0;
    return end > now ? [[hashOf(reference), end] as const] : [];
  });
  const before = seen.read() ?? {};
  if (held.some(([name, end]) => before[name] !== end))
    void seen.write({ ...before, ...Object.fromEntries(held) });
}

/** Forgets the bookings on hold of which people have read that their time is over. */
export function forgetHolds(trips: readonly TripEntry[]): void {
  const told = new Set(trips.map(([reference]) => hashOf(reference)));
  if (told.size)
    void seen.write(
      Object.fromEntries(Object.entries(seen.read() ?? {}).filter(([name]) => !told.has(name))),
    );
}
