import { observable } from "mobx";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { createServiceClient } from "#/core/http/api_services";
import { type FlightStatusLeg, fetchGateAndBaggageDetails } from "./flight_status";
import { segmentsOf, type Trip, type TripSegment, writeTrip } from "./trip";
import { readTrips, tryReadTrip, updateTrips } from "./trips_store";

/** How flights stand, as the airline said last in this run. They are no secret, so they outlast a logout. Stored trips keep their own. */
export const flightStatuses = observable.map<string, FlightStatusLeg>([], { deep: false });

/** What tells a flight from others. */
export type FlightOfDay = Pick<TripSegment, "flightDesignator" | "departure" | "arrival"> &
  Partial<Pick<TripSegment, "lastStatus">>;

/** Names a flight of one day. Some land and fly on under the same number. */
export function flightKey({ flightDesignator, departure }: FlightOfDay): string {
  const { airlineCode, flightNumber } = flightDesignator?.marketing ?? {};
  return [airlineCode, flightNumber, readCalendarDay(departure?.dateTime), departure?.airportCode].join();
}

export const statusOfFlight = (flight: FlightOfDay): FlightStatusLeg | undefined =>
  flightStatuses.get(flightKey(flight)) ?? flight.lastStatus;

/** The trip with how its flights stand, as far as that is known now or was `before`. */
export function withStatuses(trip: Trip, before = trip): Trip {
  const known = new Map(segmentsOf(before).map((flight) => [flightKey(flight), statusOfFlight(flight)]));
  const bounds = trip.bounds?.map((bound) => ({
    ...bound,
    segments: bound.segments?.map((flight) => ({ ...flight, lastStatus: known.get(flightKey(flight)) })),
  }));
  return { ...trip, bounds };
}

/** Asks the airline once how all of these flights stand. An answer without a flight changes nothing about it. */
export async function refreshFlightStatuses(
  flights: readonly FlightOfDay[],
  signal?: AbortSignal,
): Promise<void> {
  if (!flights.length) return;
  const queries = flights.map(({ flightDesignator, departure }, place) => {
    const { airlineCode, flightNumber = "-" } = flightDesignator?.marketing ?? {};
    return {
      // Two flights may have the same number on different days.
      id: place ? `${flightNumber}-${place}` : flightNumber,
      flightNo: flightNumber.padStart(4, "0"),
      stad: readCalendarDay(departure?.dateTime),
      carrierCode: airlineCode,
    };
  });
  const { response = [] } = await fetchGateAndBaggageDetails(createServiceClient("mobile"), queries, signal);
  for (const [place, flight] of flights.entries()) {
    const { results = [] } = response.find(({ id }) => id === queries[place]?.id) ?? {};
    // A number may be flown from one airport to the next, and on from there.
    const airport = flight.departure?.airportCode;
    const legs = results.filter(
      (leg) => (!leg.origin || !airport || leg.origin === airport) && !isOfDayBefore(leg, flight),
    );
    const leg = legs.find(({ opSuffix }) => opSuffix) ?? legs[0];
    if (leg) flightStatuses.set(flightKey(flight), leg);
  }
  await keepStatuses(new Set(flights.map(flightKey)));
}

const HALF_A_DAY = 12 * 3_600_000;

/** Yesterday's flight of that number has left. Whoever flies today would lose theirs. */
function isOfDayBefore({ flightStdLocal }: FlightStatusLeg, { departure }: FlightOfDay): boolean {
  const [told, planned] = [flightStdLocal, departure?.dateTime].map((time) =>
    parseApiDateTime(time, { stripZone: true })?.getTime(),
  );
  return told !== undefined && planned !== undefined && planned - told > HALF_A_DAY;
}

async function keepStatuses(keys: ReadonlySet<string>): Promise<void> {
  const concerned = [...(await readTrips())].filter(([, { bounds = [] }]) =>
    bounds.some(({ segments = [] }) => segments.some((flight) => keys.has(flightKey(flight)))),
  );
  await updateTrips((trips) => {
    for (const [reference] of concerned) {
      const trip = tryReadTrip(trips.get(reference));
      if (trip) trips.set(reference, writeTrip(withStatuses(trip)));
    }
  });
}
