import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { countdownKeys } from "#/checkin/journeys/rules/check_in_window";
import { countdownText } from "#/core/dates/countdown_text";
import { checkInEligibleAirlines } from "#/member/features/check_in_airlines";
import { currentMinute } from "#/toolkit/minute_clock";
import { CHECK_IN_CLOSES, CHECK_IN_OPENS, isCheckInOpen } from "#/trips/store/check_in_open";
import type { Trip, TripBound, TripSegment } from "#/trips/store/trip";
import { newestDeparture, statusCodeOf } from "./flight_statuses";

// What the cards of My Trips and of the home page say alike. Views that ask follow the time and the status of the flights.

/** A flight of a trip, with its direction. */
export interface TripFlight {
  readonly flight: TripSegment;
  readonly direction: TripBound;
}

export const flightsOf = ({ bounds = [] }: Trip): TripFlight[] =>
  bounds.flatMap((direction) => (direction.segments ?? []).map((flight) => ({ flight, direction })));

/** The first one that hasn't left yet. */
export const nextFlightOf = (trip: Trip): TripFlight | undefined =>
  flightsOf(trip).find(({ flight }) => (newestDeparture(flight)?.getTime() ?? 0) > currentMinute());

/** By the airline's live status or by the booking, whichever knew first. */
export const isCancelled = (flight: TripSegment): boolean =>
  statusCodeOf(flight) === "CANCELLED" || flight.flightStatus === "cancelled" || isReplaced(flight);

/** Cancelled, too, but people can take another one. */
export const isReplaced = ({ flightStatus }: TripSegment): boolean =>
  flightStatus === "cancelledWithReplacement";

export const isRescheduled = ({ flightStatus }: TripSegment): boolean => flightStatus === "rescheduled";

const hasLeft = (flight: TripSegment): boolean =>
  flight.flightStatus === "departed" || ["DEPART", "ARRIVED"].includes(statusCodeOf(flight) ?? "");

/** Once its first flight has changed or one has left, nobody checks in for a direction any more. */
export const isCheckInClosed = ({ segments: [first, ...others] = [] }: TripBound): boolean =>
  !first || isCancelled(first) || isRescheduled(first) || [first, ...others].some(hasLeft);

/** People check in for all flights of a direction at once, before the first one. */
export function isCheckInOffered({ direction }: TripFlight): boolean {
  const [first] = direction.segments ?? [];
  if (!first || isCheckInClosed(direction)) return false;
  return isCheckInOpen(newestDeparture(first), checkInEligibleAirlines(), first.flightDesignator);
}

/** So long before the departure, check-in is announced. */
const ANNOUNCED = 96 * 3_600_000;

/** How long it is until check-in opens or closes. Nothing where that is far away, or doesn't matter any more. */
export function checkInAnnouncement({ direction: { segments = [] } }: TripFlight): string {
  const [first] = segments;
  const departure = first && !isCancelled(first) && newestDeparture(first)?.getTime();
  if (!departure) return "";
  const now = currentMinute();
  const left = departure - now;
  if (left >= ANNOUNCED) return "";
  const isOpen = left < CHECK_IN_OPENS;
  const until = new Date(departure - (isOpen ? CHECK_IN_CLOSES : CHECK_IN_OPENS));
  return countdownText(until, countdownKeys(isOpen ? "close" : "open"), now);
}

/** The passes for a flight. Where several groups have some, the last one counts. */
export const boardingPassesFor = (
  groups: readonly BoardingPassGroup[],
  reference: string,
  { departure, arrival }: TripSegment,
): BoardingPassGroup | undefined =>
  passesOfTrip(groups, reference).findLast(({ boardingPasses }) =>
    boardingPasses?.some(
      ({ header, bodyAdditional }) =>
        bodyAdditional?.recloc === reference &&
        header?.departureAirportCode === departure?.airportCode &&
        header?.arrivalAirportCode === arrival?.airportCode,
    ),
  );

export const passesOfTrip = (
  groups: readonly BoardingPassGroup[],
  reference: string,
): readonly BoardingPassGroup[] =>
  groups.filter(({ boardingPasses }) =>
    boardingPasses?.some(({ bodyAdditional }) => bodyAdditional?.recloc === reference),
  );
