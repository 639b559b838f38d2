import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";

type Journey = CheckInJourney | undefined;

/** The day on which a journey begins, at its airport: "Fri, 07 Mar 2025". */
export const flightDate = (journey: Journey): string =>
  formatDateWithPattern(
    parseApiDateTime(journey?.flights[0]?.departure?.dateTime, { stripZone: true }),
    "EEE, dd MMM yyyy",
  );

/** "LHR - SIN", from its first airport to its last. */
export function journeyRoute(journey: Journey): string {
  const from = journey?.flights[0]?.departure?.airportCode;
  const to = journey?.flights.at(-1)?.arrival?.airportCode;
  return from && to ? `${from} - ${to}` : "-";
}

export const countTravellers = (journey: Journey, ...types: readonly string[]): number =>
  journey?.travelers.filter(({ passengerTypeCode = "" }) => types.includes(passengerTypeCode.toUpperCase()))
    .length ?? 0;
