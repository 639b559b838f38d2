import type { CheckInFlight } from "#/checkin/service/records/journeys";

const RAIL = "9B";

/** A train that is sold with a flight number. */
export const isRailFlight = ({ id, flightDesignator }: CheckInFlight): boolean =>
  id?.startsWith(RAIL) === true ||
  flightDesignator?.marketing?.airlineCode === RAIL ||
  flightDesignator?.operating?.airlineCode === RAIL;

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
