import { chance } from "./chance";
import type { Flight } from "./flights";

/** A delay is known half a day before. */
const KNOWN_BEFORE = 12 * 3_600_000;

export interface FlightStatus {
  /** The status as a code, such as "DELAYED"; empty for none. */
  readonly code: string;
  /** The delay in minutes. */
  readonly delay: number;
  readonly hasDeparted: boolean;
  readonly hasArrived: boolean;
}

/** How a flight stands at a moment. Some are late, by less than the shortest change: nobody misses the next one. All others go as planned. */
export function statusOf(flight: Flight, now = Date.now()): FlightStatus {
  const late = chance(`late ${flight.id}`);
  const isKnown = now > flight.departure.at - KNOWN_BEFORE;
  const delay = isKnown && late < 0.15 ? 15 + Math.floor(late * 40) * 5 : 0;
  const hasDeparted = now >= flight.departure.at + delay * 60_000;
  const hasArrived = now >= flight.arrival.at + delay * 60_000;
  const code = hasArrived ? "ARRIVED" : hasDeparted ? "DEPART" : delay ? "DELAYED" : "ON-TIME";
  return { code, delay, hasDeparted, hasArrived };
}
