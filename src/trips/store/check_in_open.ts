import { parseApiDateTime } from "#/core/dates/date_texts";
import type { Trip, TripSegment } from "./trip";

const HOUR = 3_600_000;
const OPENS_BEFORE = 48 * HOUR;
const CLOSES_BEFORE = 1.5 * HOUR;

/**
 * Whether people can check in for a flight now. It takes an eligible airline to sell it and one to fly it. Only check-in
 * itself can tell of a flight without a time.
 */
export function isCheckInOpen(
  departureDateTime: string | undefined,
  eligibleAirlines: readonly string[],
  { marketing, operating }: NonNullable<TripSegment["flightDesignator"]> = {},
): boolean {
  const departure = parseApiDateTime(departureDateTime)?.getTime();
  if (departure === undefined) return true;
  const now = Date.now();
  return (
    now > departure - OPENS_BEFORE &&
    now < departure - CLOSES_BEFORE &&
    [marketing, operating].every((flight) => eligibleAirlines.includes(flight?.airlineCode ?? ""))
  );
}

/** The first flight of a trip that hasn't left yet, by its timetable. */
export const nextSegment = ({ bounds }: Trip): TripSegment | undefined =>
  bounds
    ?.flatMap(({ segments }) => segments ?? [])
    .find(({ departure }) => (parseApiDateTime(departure?.dateTime)?.getTime() ?? 0) > Date.now());
