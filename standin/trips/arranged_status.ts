import type { Call } from "../core/call";
import { type FlightStatus, statusOf } from "../timetable/flight_status";
import type { Flight } from "../timetable/flights";
import { bookings } from "./bookings";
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
