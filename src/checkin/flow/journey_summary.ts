import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { clockOf, flightTimes } from "#/trips/rules/flight_now";

type Journey = CheckInJourney | undefined;

/** The day on which a journey begins, at its airport: "Fri, 07 Mar 2025". */
export function flightDate(journey: Journey): string {
  const [first] = journey?.flights ?? [];
  return formatDateWithPattern(first && clockOf(flightTimes(first).newest.departure), "EEE, dd MMM yyyy");
}

/** From where to where a journey leads, by its first airport and its last: "LHR - SIN". */
export function journeyRoute(journey: Journey): string {
  const from = journey?.flights[0]?.departure?.airportCode;
  const to = journey?.flights.at(-1)?.arrival?.airportCode;
  return from && to ? `${from} - ${to}` : "-";
}

export const countTravellers = (journey: Journey, ...types: readonly string[]): number =>
  journey?.travelers.filter(({ passengerTypeCode = "" }) => types.includes(passengerTypeCode.toUpperCase()))
    .length ?? 0;
