import { parseApiDateTime } from "#/core/dates/date_texts";
import type { Trips } from "#/trips/refresh/refresh_trips";
import { hasFlown, isGone, lastFlightOf } from "#/trips/rules/trip_now";
import { isComplete, type Trip } from "#/trips/store/trip";
import { compareTripsByDeparture } from "#/trips/store/trips_store";

/** A trip with its booking reference. */
export type TripEntry = readonly [reference: string, trip: Trip];

export interface TripLists {
  /** The trips still to come. Also summaries, and bookings whose hold has ended: the airline may know more of them by now. */
  readonly coming: readonly TripEntry[];
  /** The flown trips of a year, the newest first. */
  readonly past: readonly TripEntry[];
  /**
   * Trips that nobody sees, but of which the airline may know more by now: those without flights, and those that were gone
   * before their last one.
   */
  readonly unseen: readonly TripEntry[];
  /** Trips flown so long ago that nobody sees them any more, or deleted before that. The phone's clock alone doesn't count. */
  readonly bygone: readonly TripEntry[];
}

/** What people see of the stored trips. It is the same wherever their phone is. */
export function listTrips(trips: Trips, now: number): TripLists {
  const all: readonly TripEntry[] = [...trips];
  const wanted = all.filter(([, { stateType }]) => stateType !== "account-delete");
  const listed = wanted.filter(([, trip]) => hasBothEnds(trip));
  const yearAgo = new Date(now);
  yearAgo.setUTCFullYear(yearAgo.getUTCFullYear() - 1);
  yearAgo.setUTCHours(0, 0, 0, 0);
  const flown = listed.filter(
    ([, trip]) => hasFlown(trip) && (lastDeparture(trip) ?? 0) > yearAgo && isHeld(trip, now),
  );
  const past = flown
    .filter(([, trip]) => !isGone(trip))
    .sort(([, one], [, other]) => compareTripsByDeparture(other, one));
  return {
    coming: listed.filter(([, trip]) => !hasFlown(trip)),
    past,
    unseen: [...wanted.filter(([, trip]) => !hasBothEnds(trip)), ...flown.filter(([, trip]) => isGone(trip))],
    bygone: all.filter(
      (entry) =>
        lastFlightOf(entry[1])?.flight.flightStatus === "departed" &&
        hasFlown(entry[1]) &&
        !flown.includes(entry),
    ),
  };
}

/** Whether people find a trip in one of the lists. */
export function isShown(trip: Trip): boolean {
  const now = Date.now();
  const { coming, past } = listTrips(new Map([["", trip]]), now);
  return past.length > 0 || coming.some(([, trip]) => isWhole(trip, now));
}

const hasBothEnds = ({ bounds }: Trip): boolean =>
  [0, -1].every((place) => bounds?.at(place)?.segments?.length);

/** What the airline has told of in full, and not given up. */
export const isWhole = (trip: Trip, now: number): boolean =>
  isComplete(trip) && lastDeparture(trip) !== undefined && isHeld(trip, now);

const lastDeparture = (trip: Trip): Date | undefined =>
  parseApiDateTime(lastFlightOf(trip)?.flight.departure?.dateTime);

/** An unpaid booking ends with its hold. */
function isHeld({ onHoldExpiry }: Trip, now: number): boolean {
  const end = parseApiDateTime(onHoldExpiry);
  return !end || end.getTime() > now;
}
