import type { Trips } from "#/trips/refresh/refresh_trips";
import { flightNow } from "#/trips/rules/flight_now";
import { flightsOf, goesOn, isGone, nextFlightOf, type TripFlight } from "#/trips/rules/trip_now";
import { flightKey } from "#/trips/store/flight_statuses";
import { isComplete, type Trip } from "#/trips/store/trip";

export interface ShownFlight extends TripFlight {
  /** Of the booking. */
  readonly reference: string;
  readonly trip: Trip;
  /** The same for as long as it is this flight of this booking. */
  readonly id: string;
}

/**
 * The next flight of each trip, the earliest first, and last those of trips of which nothing is left: people may have booked another one
 * instead. Unpaid bookings may never take off.
 */
export function nextFlights(trips: Trips): ShownFlight[] {
  const next = [...trips]
    .filter(([, trip]) => canBeShown(trip))
    .flatMap(([reference, trip]) => {
      const place = nextFlightOf(trip);
      if (!place) return [];
      const leavesAt = flightNow(place.flight).departure?.getTime() ?? 0;
      return [{ shown: shownAs(reference, trip, place), rank: goesOn(trip) ? 0 : 1, leavesAt }];
    });
  next.sort((one, other) => one.rank - other.rank || one.leavesAt - other.leavesAt);
  return next.map(({ shown }) => shown);
}

/** Of what is known in full. A flight that has left stays until another one takes its place. */
export function chooseFlight(trips: Trips, lastId: string | undefined): ShownFlight | undefined {
  const next = nextFlights(trips).find(({ trip }) => isComplete(trip));
  if (next || !lastId) return next;
  return [...trips]
    .filter(([, trip]) => canBeShown(trip))
    .flatMap(([reference, trip]) => flightsOf(trip).map((flight) => shownAs(reference, trip, flight)))
    .find(({ id }) => id === lastId);
}

export const canBeShown = (trip: Trip): boolean =>
  !trip.onHoldExpiry && !trip.stateType?.includes("delete") && !isGone(trip);

const shownAs = (reference: string, trip: Trip, place: TripFlight): ShownFlight => ({
  ...place,
  reference,
  trip,
  id: `${reference} ${flightKey(place.flight)}`,
});
