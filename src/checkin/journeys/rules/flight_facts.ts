import { isCancelled } from "#/boarding_pass/stored/passes_by_check_in";
import type { CheckInFlight, CheckInFlightPoint } from "#/checkin/service/records/journeys";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { statusCodeOf } from "#/trips/rules/flight_now";
import { statusOfFlight } from "#/trips/store/flight_statuses";
import texts from "./flight_status_built_in_texts";

addBuiltInTexts(texts);

const RAIL = "9B";

/** A train that is sold with a flight number. */
export const isRailFlight = ({ id, flightDesignator }: CheckInFlight): boolean =>
  id?.startsWith(RAIL) === true ||
  flightDesignator?.marketing?.airlineCode === RAIL ||
  flightDesignator?.operating?.airlineCode === RAIL;

/** Whether a flight is cancelled, by check-in itself, or by how the airline says that its flights stand. */
export const isCancelledFlight = (flight: CheckInFlight): boolean =>
  isCancelled(flight.flightStatus) || statusCodeOf(statusOfFlight(flight)) === "CANCELLED";

/** The name of a place: "London", or "LHR" where the airline leaves out the city. */
export const placeName = (point: CheckInFlightPoint | undefined): string =>
  point?.cityName || point?.airportCode || "";

/** Where a flight stands, as check-in says it: "scheduled". A new word is shown as it is. */
export const flightStatusText = (status: string | undefined): string =>
  status
    ? translateOrFallback(`check_in_flight_status_${status.toLowerCase()}`, status)
    : translate("check_in_boarding_info_unavailable");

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
