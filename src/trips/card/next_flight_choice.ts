import { currentMinute } from "#/toolkit/minute_clock";
import { CHECK_IN_OPENS } from "#/travel/flights/check_in_opens";
import type { Trips } from "#/trips/refresh/refresh_trips";
import { flightNow } from "#/trips/rules/flight_now";
import { flightsOf, goesOn, isGone, plannedFlightOf, type TripFlight } from "#/trips/rules/trip_now";
import { flightKey } from "#/trips/store/flight_statuses";
import { isComplete, type Trip } from "#/trips/store/trip";

export interface ShownFlight extends TripFlight {
  /** The reference of the booking. */
  readonly reference: string;
  readonly trip: Trip;
  /** The flight's name here. It is the same for as long as it is this flight of this booking. */
  readonly id: string;
}

/**
 * The next flight of each trip, the earliest first. After them come those of trips of which nothing is left, as people may have booked
 * another one instead, and last of bookings that the airline doesn't find: it may be wrong, and who is about to leave relies on them. Unpaid
 * bookings may never take off.
 */
export function nextFlights(trips: Trips): ShownFlight[] {
  const next = [...trips]
    .filter(([, trip]) => isWanted(trip))
    .flatMap(([reference, trip]) => {
      const place = plannedFlightOf(trip);
      if (!place) return [];
      const leavesAt = flightNow(place.flight).departure?.getTime() ?? 0;
      // From when people could check in, they also see a flight whose booking the airline doesn't find.
      const isSoon = leavesAt - currentMinute() < CHECK_IN_OPENS;
      if (isGone(trip) && !(isSoon && goesOn(trip))) return [];
      return [{ shown: shownAs(reference, trip, place), rank: rankOf(trip), leavesAt }];
    });
  next.sort((one, other) => one.rank - other.rank || one.leavesAt - other.leavesAt);
  return next.map(({ shown }) => shown);
}

function rankOf(trip: Trip): number {
  if (isGone(trip)) return 2;
  return goesOn(trip) ? 0 : 1;
}

/**
 * Chooses the flight that the home page shows, of those that are known in full. A flight that has left stays until another one
 * takes its place.
 */
export function chooseFlight(trips: Trips, lastId: string | undefined): ShownFlight | undefined {
  const next = nextFlights(trips).find(({ trip }) => isComplete(trip));
  if (next || !lastId) return next;
  return [...trips]
    .filter(([, trip]) => canBeShown(trip))
    .flatMap(([reference, trip]) => flightsOf(trip).map((flight) => shownAs(reference, trip, flight)))
    .find(({ id }) => id === lastId);
}

export const canBeShown = (trip: Trip): boolean => isWanted(trip) && !isGone(trip);

const isWanted = ({ onHoldExpiry, stateType }: Trip): boolean =>
  !onHoldExpiry && !stateType?.includes("delete");

const shownAs = (reference: string, trip: Trip, place: TripFlight): ShownFlight => ({
  ...place,
  reference,
  trip,
  id: `${reference} ${flightKey(place.flight)}`,
});
