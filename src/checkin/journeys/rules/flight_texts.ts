import type { CheckInFlight } from "#/checkin/service/records/journeys";
import { translate } from "#/toolkit/translations";
import { formatTripDuration } from "#/travel/flights/duration_texts";

const RAIL = "9B";

/** A train that is sold with a flight number. */
export const isRailFlight = ({ id, flightDesignator }: CheckInFlight): boolean =>
  id?.startsWith(RAIL) === true ||
  flightDesignator?.marketing?.airlineCode === RAIL ||
  flightDesignator?.operating?.airlineCode === RAIL;

/** "ZQ52", and "ZQ52 . ZQ10" for a journey with a change. */
export const formatJourneyFlightNumbers = (flights: readonly CheckInFlight[]): string =>
  flights.map((flight) => flightNumberOf(flight)).join(" . ");

/** As the airline sells it. */
export function flightNumberOf({ flightDesignator }: CheckInFlight, separator = ""): string {
  const { airlineCode, flightNumber } = flightDesignator?.marketing ?? {};
  return [airlineCode, flightNumber].filter(Boolean).join(separator);
}

/** From the first departure to the last arrival: "02h 05min". */
export const formatJourneyDuration = (flights: readonly CheckInFlight[]): string =>
  formatTripDuration(flights.reduce((sum, { duration, layover = 0 }) => sum + duration + layover, 0));

/** " . Direct". It follows the duration. */
export function formatJourneyStops(flightCount: number): string {
  const key = "check_in_journey_selection_eta_status";
  return ` . ${flightCount > 1 ? translate(`${key}_transit`, { count: flightCount - 1 }) : translate(`${key}_direct`)}`;
}

/** The token of the dot beside the status of a flight. */
export function flightStatusColour(status: string | undefined): string {
  switch (status?.toLowerCase()) {
    case undefined:
    case "":
      return "neutral2.exdark";
    case "delayed":
      return "semantic3.base";
    case "cancelled":
      return "semantic4.base";
    default:
      return "semantic1.base";
  }
}
