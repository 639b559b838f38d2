import type { Call } from "../core/call";
import { type FlightStatus, statusOf } from "../timetable/flight_status";
import type { Flight } from "../timetable/flights";
import { type BookedFlight, bookings } from "./bookings";
import { tripSwitches } from "./trip_switches";

/** What the desk wants of the next flight of each booking. Nothing for all other flights. */
export function arrangedStatus(call: Call): (flight: Flight) => FlightStatus | undefined {
  const { nextFlights, nextFlightsDelay } = call.memory(tripSwitches);
  if (nextFlights === "as planned" && !nextFlightsDelay) return () => undefined;
  const now = Date.now();
  const next = new Set(
    [...call.memory(bookings).values()].map(
      ({ bounds }) => bounds.flat().find(({ flight }) => flight.departure.at > now)?.flight.id,
    ),
  );
  const code = nextFlights === "as planned" ? "DELAYED" : nextFlights;
  const hasArrived = code === "ARRIVED";
  const status = {
    code,
    delay: nextFlightsDelay * 60,
    hasDeparted: hasArrived || code === "DEPART",
    hasArrived,
  };
  return ({ id }) => (next.has(id) ? status : undefined);
}

/** When a flight leaves, as far as anybody knows now. */
export const leavesAt = (call: Call, flight: Flight): number =>
  flight.departure.at + statusNow(call, flight).delay * 60_000;

/** How a flight stands, for whoever tells of it. */
export const statusNow = (call: Call, flight: Flight): FlightStatus =>
  arrangedStatus(call)(flight) ?? statusOf(flight);

/** A long delay in minutes. */
const LONG_DELAY = 180;

/** Whether people choose without a fee, or get all of their money back: the airline doesn't fly them as they have booked. */
export const isByAirline = (call: Call, flights: readonly BookedFlight[]): boolean =>
  flights.some((booked, place) => {
    const { code, delay } = statusNow(call, booked.flight);
    const next = flights[place + 1];
    const missesNext =
      next !== undefined &&
      delay > 0 &&
      booked.flight.arrival.at + delay * 60_000 > leavesAt(call, next.flight);
    const isLost = code === "CANCELLED" || delay >= LONG_DELAY || missesNext;
    return booked.change
      ? booked.change !== "cancelled"
      : isLost && leavesAt(call, booked.flight) > Date.now();
  });
