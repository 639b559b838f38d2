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
  const departureOf = ({ flight }: TripFlight) => flightNow(flight).departure?.getTime() ?? 0;
  const rankOf = ({ trip }: ShownFlight) => (goesOn(trip) ? 0 : 1);
  return [...trips]
    .filter(([, trip]) => canBeShown(trip))
    .flatMap(([reference, trip]) => {
      const next = nextFlightOf(trip);
      return next ? [shownAs(reference, trip, next)] : [];
    })
    .sort((one, other) => rankOf(one) - rankOf(other) || departureOf(one) - departureOf(other));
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
