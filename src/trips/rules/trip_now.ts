import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { countOnStandby } from "#/boarding_pass/stored/standby";
import { checkInEligibleAirlines } from "#/member/features/check_in_airlines";
import { currentMinute } from "#/toolkit/minute_clock";
import type { Trip, TripBound, TripSegment } from "#/trips/store/trip";
import { checkInWindow, isSoldAndFlownBy } from "./check_in_window";
import { flightNow } from "./flight_now";
import { boardingPassesFor, countPeople } from "./passes_by_trip";

// What holds of a trip now, worked out here alone. Pages only put it into words, or they would tell people different things.

/** A flight of a trip, with its direction. */
export interface TripFlight {
  readonly flight: TripSegment;
  readonly direction: TripBound;
}

export const flightsOf = ({ bounds = [] }: Trip): TripFlight[] =>
  bounds.flatMap((direction) => (direction.segments ?? []).map((flight) => ({ flight, direction })));

/**
 * Whether the airline had no such booking any more when it was asked last, before the last flight. Later, bookings go by themselves, and
 * people still have flown.
 */
export const isGone = ({ isApiUpdateDisabled = false, isPastTrip }: Trip): boolean =>
  isApiUpdateDisabled && !isPastTrip;

/**
 * Whether the airline doesn't find the booking when it is asked for it. The member's account may still list it. Of one that has been cancelled,
 * nobody has to look up more.
 */
export const isDenied = (trip: Trip): boolean =>
  (isGone(trip) || (trip.isOnlyListed === true && !trip.isPastTrip)) && !isWhollyCancelled(trip);

/** The first flight that hasn't left yet. Nobody flies on a booking that is gone. */
export const nextFlightOf = (trip: Trip): TripFlight | undefined =>
  isGone(trip) ? undefined : plannedFlightOf(trip);

/** The first flight that hasn't left yet, whether the booking stands or not. */
export const plannedFlightOf = (trip: Trip): TripFlight | undefined =>
  flightsOf(trip).find(({ flight }) => {
    const { departure, hasLeft } = flightNow(flight);
    return departure && !hasLeft;
  });

export const lastFlightOf = (trip: Trip): TripFlight | undefined => flightsOf(trip).at(-1);

/** Whether all flights have left. The last one may have done so while people still wait for the first. */
export function hasFlown(trip: Trip): boolean {
  const last = lastFlightOf(trip);
  return last !== undefined && flightNow(last.flight).hasLeft && !plannedFlightOf(trip);
}

/** Whether the airline has cancelled all of a trip, and has nothing else to offer. */
export function isWhollyCancelled(trip: Trip): boolean {
  const flights = flightsOf(trip).map(({ flight }) => flightNow(flight));
  return flights.length > 0 && flights.every(({ isCancelled, isReplaced }) => isCancelled && !isReplaced);
}

/**
 * Whether nobody can do anything more about a trip, as its booking has it. Of a flight that only the airport calls cancelled, people can
 * still choose another one.
 */
export function isOver(trip: Trip): boolean {
  const flights = flightsOf(trip);
  return flights.length > 0 && flights.every(({ flight }) => flight.flightStatus === "cancelled");
}

/** Until when people can pay for a trip. Nobody pays for one that has been cancelled, or that the airline doesn't find. */
export const holdOf = (trip: Trip): string | undefined =>
  isWhollyCancelled(trip) || isDenied(trip) ? undefined : trip.onHoldExpiry;

/** Whether a flight of the trip is still to go, be it another one than was booked. */
export const goesOn = (trip: Trip): boolean =>
  flightsOf(trip)
    .map(({ flight }) => flightNow(flight))
    .some(({ hasLeft, isCancelled, isReplaced }) => !hasLeft && (!isCancelled || isReplaced));

/** What people can do about a flight; the first that applies. */
export type NextStep =
  "choose another flight" | "manage the booking" | "show the pass" | "accept the new time" | "check in";

export interface TripState {
  readonly step: NextStep | undefined;
  /** The passes that hold for the flight. */
  readonly passes: BoardingPassGroup | undefined;
  /**
   * Whether check-in is open, and the app can do it. People check in for all flights of a direction at once, before the first
   * one.
   */
  readonly isCheckInOpen: boolean;
  /** Whether everybody has a pass already. */
  readonly isEverybodyIn: boolean;
  /** What comes next of check-in, for those who still need it, and aren't on standby. Nothing before `ANNOUNCED`. */
  readonly checkInEvent: { readonly kind: "open" | "close"; readonly at: Date } | undefined;
}

/** How long before it opens check-in is announced, in milliseconds. */
const ANNOUNCED = 48 * 3_600_000;

interface FlightOfTrip extends TripFlight {
  /** The reference of the booking. */
  readonly reference: string;
  readonly trip: Trip;
}

/** Where a trip stands with one of its flights, as a rule the next one, given all passes that the phone keeps. */
export function tripState(
  { reference, trip, flight, direction }: FlightOfTrip,
  stored: readonly BoardingPassGroup[] = [],
): TripState {
  const { isCancelled, isReplaced, isMoved } = flightNow(flight);
  const passes = isCancelled ? undefined : boardingPassesFor(stored, reference, flight);
  const isEverybodyIn = passes !== undefined && countPeople(passes) >= (trip.paxCount ?? 1);
  const served = (passes ? countPeople(passes) : 0) + countOnStandby(reference, flight.departure);
  const isDone = served >= (trip.paxCount ?? 1);
  // Whoever has a pass for the new time has accepted that time for all people of the trip.
  const isAccepted = passes !== undefined;
  const isLost = isGone(trip);
  const isCheckInOpen = !isLost && canCheckIn(direction, { isAccepted });
  const steps: readonly (readonly [NextStep | undefined, boolean])[] = [
    ["choose another flight", isReplaced],
    ["manage the booking", isCancelled && !isOver(trip)],
    [undefined, isCancelled],
    ["show the pass", passes !== undefined],
    ["manage the booking", isLost],
    ["accept the new time", isMoved],
    ["check in", isCheckInOpen],
  ];
  return {
    step: steps.find(([, applies]) => applies)?.[0],
    passes,
    isCheckInOpen,
    isEverybodyIn,
    checkInEvent: isDone || isCancelled || isLost ? undefined : checkInEventOf(direction, { isAccepted }),
  };
}

interface Moved {
  /** Whether people have accepted the new time of a flight that was moved. */
  readonly isAccepted?: boolean;
}

/**
 * Whether check-in is over for a direction. Once its first flight has changed or one has left, nobody checks in for it any
 * more.
 */
export function isCheckInOver({ segments = [] }: TripBound, { isAccepted = false }: Moved = {}): boolean {
  const [first, ...others] = segments.map((flight) => flightNow(flight));
  if (!first || first.isCancelled || (first.isMoved && !isAccepted)) return true;
  return [first, ...others].some(({ hasLeft }) => hasLeft);
}

export function canCheckIn(direction: TripBound, moved?: Moved): boolean {
  const [first] = direction.segments ?? [];
  if (!first || isCheckInOver(direction, moved)) return false;
  const window = checkInWindow(flightNow(first));
  // Only check-in itself can tell of a flight without a time.
  if (!window) return true;
  const now = currentMinute();
  const isOpen = window.opensAt.getTime() < now && now < window.closesAt.getTime();
  return isOpen && isSoldAndFlownBy(checkInEligibleAirlines(), first);
}

/** What comes next of check-in for a direction. Nobody waits for a check-in that isn't offered then. */
function checkInEventOf(direction: TripBound, moved: Moved): TripState["checkInEvent"] {
  const [first] = direction.segments ?? [];
  if (!first || isCheckInOver(direction, moved) || !isSoldAndFlownBy(checkInEligibleAirlines(), first))
    return undefined;
  const window = checkInWindow(flightNow(first));
  if (!window) return undefined;
  const { opensAt, closesAt } = window;
  const now = currentMinute();
  if (opensAt.getTime() < now) return now < closesAt.getTime() ? { kind: "close", at: closesAt } : undefined;
  return opensAt.getTime() - now < ANNOUNCED ? { kind: "open", at: opensAt } : undefined;
}
