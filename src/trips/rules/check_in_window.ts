import { CHECK_IN_OPENS } from "#/travel/flights/check_in_opens";
import type { TripSegment } from "#/trips/store/trip";
import type { FlightNow } from "./flight_now";

/** How long before the departure check-in closes, in milliseconds. */
const CHECK_IN_CLOSES = 1.5 * 3_600_000;

/** What has opened stays open: a delay gives people more time, but takes none away. Nothing for a flight without a time. */
export function checkInWindow({
  plannedDeparture,
  departure,
}: Pick<FlightNow, "plannedDeparture" | "departure">): { opensAt: Date; closesAt: Date } | undefined {
  if (!plannedDeparture || !departure) return undefined;
  return {
    opensAt: new Date(plannedDeparture.getTime() - CHECK_IN_OPENS),
    closesAt: new Date(departure.getTime() - CHECK_IN_CLOSES),
  };
}

/** Whether some of these airlines sell the flight and fly it. It takes both. */
export const isSoldAndFlownBy = (airlines: readonly string[], { flightDesignator }: TripSegment): boolean =>
  [flightDesignator?.marketing, flightDesignator?.operating].every((flight) =>
    airlines.includes(flight?.airlineCode ?? ""),
  );
