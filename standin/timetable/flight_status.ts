import { chance } from "./chance";
import type { Flight } from "./flights";

/**
 * Flights whose status is the same on every day, so that each can be seen at any time. They are the last of the day
 * to eleven large cities. The last two have a code that the app doesn't know, and none.
 */
const ALWAYS: Readonly<Record<number, string>> = {
  16: "ON-TIME",
  24: "ARRIVED",
  32: "DEPART",
  40: "RETURNED",
  48: "CANCELLED",
  56: "RETIMED",
  64: "DELAYED",
  72: "RE-ROUTED",
  80: "DIVERTED",
  88: "BOARDING",
  96: "",
};

/** A delay is known half a day before. */
const KNOWN_BEFORE = 12 * 3_600_000;

export const isAlwaysTheSame = ({ number }: Flight): boolean => number in ALWAYS;

const LATE = new Set(["RETIMED", "DELAYED", "RE-ROUTED"]);

export interface FlightStatus {
  /** "DELAYED", for example; empty for none. */
  readonly code: string;
  /** In minutes. */
  readonly delay: number;
  readonly hasDeparted: boolean;
  readonly hasArrived: boolean;
}

/** How a flight stands at a moment. Some are late, and all others go as planned. */
export function statusOf(flight: Flight, now = Date.now()): FlightStatus {
  const always = ALWAYS[flight.number];
  if (always !== undefined)
    return {
      code: always,
      delay: LATE.has(always) ? 95 : 0,
      hasDeparted: always === "DEPART" || always === "ARRIVED",
      hasArrived: always === "ARRIVED",
    };
  const late = chance(`late ${flight.id}`);
  const isKnown = now > flight.departure.at - KNOWN_BEFORE;
  const delay = isKnown && late < 0.15 ? 15 + Math.floor(late * 100) * 5 : 0;
  const hasDeparted = now >= flight.departure.at + delay * 60_000;
  const hasArrived = now >= flight.arrival.at + delay * 60_000;
  const code = hasArrived ? "ARRIVED" : hasDeparted ? "DEPART" : delay ? "DELAYED" : "ON-TIME";
  return { code, delay, hasDeparted, hasArrived };
}
