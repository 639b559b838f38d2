import { parseApiDateTime } from "#/core/dates/date_texts";
import { currentMinute } from "#/toolkit/minute_clock";
import type { FlightStatusLeg } from "#/trips/store/flight_status";
import { type FlightOfDay, statusOfFlight } from "#/trips/store/flight_statuses";
import type { TripSegment } from "#/trips/store/trip";

/** What the clocks at the two airports show. */
interface FlightTimes {
  readonly departure: string | undefined;
  readonly arrival: string | undefined;
}

/** A flight as it stands now, by its booking and by what the airline has said of it last. */
export interface FlightNow {
  readonly planned: FlightTimes;
  /** The newest times: as planned, until the airline expects something else. */
  readonly newest: FlightTimes;
  /** The moments of the departure. */
  readonly plannedDeparture: Date | undefined;
  readonly departure: Date | undefined;
  /**
   * The status as the table of status codes has it, if it does. Nothing as long as nobody knows, or when it can't be true yet.
   */
  readonly status: string | undefined;
  readonly isCancelled: boolean;
  /** Whether the flight is cancelled, but people can take another one. */
  readonly isReplaced: boolean;
  /** Whether the flight is moved to a time that people still have to accept. */
  readonly isMoved: boolean;
  readonly hasLeft: boolean;
}

/** What the clocks show as planned, and by now. */
export function flightTimes(
  flight: FlightOfDay,
  live: FlightStatusLeg | undefined = statusOfFlight(flight),
): Pick<FlightNow, "planned" | "newest"> {
  const { flightAtdLocal, flightEtdLocal, flightStdLocal, flightAtaLocal, flightEtaLocal, flightStaLocal } =
    live ?? {};
  const planned = { departure: flight.departure?.dateTime, arrival: flight.arrival?.dateTime };
  // Whoever is back at the stand leaves a second time.
  const left = statusCodeOf(live) === "RETURNED" ? laterOf(flightAtdLocal, flightEtdLocal) : flightAtdLocal;
  const newest = {
    departure: [left, flightEtdLocal, flightStdLocal].find(clockOf) ?? planned.departure,
    arrival: [flightAtaLocal, flightEtaLocal, flightStaLocal].find(clockOf) ?? planned.arrival,
  };
  return { planned, newest };
}

/**
 * How a flight stands now. Of the booking and the live status, the one that knows more counts. Views that ask follow the status
 * and the time.
 */
export function flightNow(
  flight: TripSegment,
  live: FlightStatusLeg | undefined = statusOfFlight(flight),
  now = currentMinute(),
): FlightNow {
  const { flightStatus } = flight;
  const { planned, newest } = flightTimes(flight, live);
  const plannedDeparture = parseApiDateTime(planned.departure);
  const departure = plannedDeparture && movedBy(plannedDeparture, planned.departure, newest.departure);
  const told = statusCodeOf(live);
  const untilThen = departure ? departure.getTime() - now : 0;
  // One wrong answer takes nobody's flight away. Whoever is back at the stand has left at the planned time, and leaves later again.
  const leftAt = told === "RETURNED" ? plannedDeparture : hasGone(told) ? departure : undefined;
  const code = leftAt && leftAt.getTime() - now > AN_HOUR ? undefined : told;
  // Bookings say "departed" at the planned time, also of a flight that is late.
  const isSaidToHaveLeft = live ? hasGone(code) : flightStatus === "departed" && untilThen <= AN_HOUR;
  // A flight that is back at the stand may leave again at a time that nobody knows yet.
  const isDue = departure !== undefined && untilThen <= (code === "RETURNED" ? -MAY_RETURN : 0);
  const isReplaced = flightStatus === "cancelledWithReplacement";
  const isCancelled = isReplaced || flightStatus === "cancelled" || code === "CANCELLED";
  return {
    planned,
    newest,
    plannedDeparture,
    departure,
    status: isCancelled ? "CANCELLED" : code,
    isCancelled,
    isReplaced,
    isMoved: !isCancelled && flightStatus === "rescheduled",
    hasLeft: isSaidToHaveLeft || isDue,
  };
}

const AN_HOUR = 3_600_000;

/** How long after its departure a flight may be back at the stand, in milliseconds. */
export const MAY_RETURN = 6 * AN_HOUR;

const hasGone = (code: string | undefined): boolean => code === "DEPART" || code === "ARRIVED";

/** The service doesn't always keep to the table. */
export function statusCodeOf(live: FlightStatusLeg | undefined): string | undefined {
  const code = live?.overallStatus?.toUpperCase();
  return code === "DEPARTED" ? "DEPART" : code;
}

/** The moment with its delay. Both texts are clocks of the same airport, so the delay is what lies between them. */
function movedBy(moment: Date, planned: string | undefined, newest: string | undefined): Date {
  const [from, to] = [planned, newest].map(clockOf);
  return from && to ? new Date(moment.getTime() + to.getTime() - from.getTime()) : moment;
}

const laterOf = (...times: readonly (string | undefined)[]): string | undefined =>
  times.filter(clockOf).sort((one, other) => Number(clockOf(other)) - Number(clockOf(one)))[0];

/** The clock at the airport. */
export function clockOf(time: string | undefined): Date | undefined {
  return parseApiDateTime(time, { stripZone: true });
}
