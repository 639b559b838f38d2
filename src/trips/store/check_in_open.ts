import { parseApiDateTime } from "#/core/dates/date_texts";
import { currentMinute } from "#/toolkit/minute_clock";
import type { Trip, TripSegment } from "./trip";

const HOUR = 3_600_000;
/** Before the departure, in ms. */
export const CHECK_IN_OPENS = 48 * HOUR;
export const CHECK_IN_CLOSES = 1.5 * HOUR;

/**
 * Whether people can check in for a flight now. It takes an eligible airline to sell it and one to fly it. Only check-in
 * itself can tell of a flight without a time.
 */
export function isCheckInOpen(
  departure: Date | undefined,
  eligibleAirlines: readonly string[],
  { marketing, operating }: NonNullable<TripSegment["flightDesignator"]> = {},
): boolean {
  if (!departure) return true;
  const left = departure.getTime() - currentMinute();
  return (
    left < CHECK_IN_OPENS &&
    left > CHECK_IN_CLOSES &&
    [marketing, operating].every((flight) => eligibleAirlines.includes(flight?.airlineCode ?? ""))
  );
}

/** The first flight of a trip that hasn't left yet, by its timetable. */
export const nextSegment = ({ bounds }: Trip): TripSegment | undefined =>
  bounds
    ?.flatMap(({ segments }) => segments ?? [])
    .find(({ departure }) => (parseApiDateTime(departure?.dateTime)?.getTime() ?? 0) > currentMinute());
