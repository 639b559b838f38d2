import { afterEach, expect, test, vi } from "vitest";
import { browserOf } from "../core/browsers";
import type { Call } from "../core/call";
import { statusOf } from "../timetable/flight_status";
import { flightsBetween } from "../timetable/flights";
import { isByAirline } from "./arranged_status";
import { type Booking, bookings } from "./bookings";
import { tripSwitches } from "./trip_switches";

afterEach(() => vi.useRealTimers());

const MINUTE = 60_000;

test.each([
  ["an hour late, with 90 minutes to change", 1, 90, false],
  ["two hours late, with 90 minutes to change", 2, 90, true],
  ["two hours late, with three to change", 2, 180, false],
  ["three hours late, with ten to change", 3, 600, true],
])("%s: people choose another flight for nothing only if they need one", (name, delay, toChange, isFree) => {
  const [first = expect.fail()] = flightsBetween("LHR", "QVZ", "2027-03-01");
  const later =
    flightsBetween("QVZ", "SIN", "2027-03-01").find(
      (flight) => !statusOf(flight, flight.departure.at).delay,
    ) ?? expect.fail();
  vi.useFakeTimers({ toFake: ["Date"], now: first.departure.at - 120 * MINUTE });
  const next = { ...later, departure: { ...later.departure, at: first.arrival.at + toChange * MINUTE } };
  const flights = [first, next].map((flight) => ({ flight, cabin: "economy" as const }));
  const booking: Booking = { reference: "MC4T7N", bookedAt: 0, travellers: [], bounds: [flights] };
  const browser = browserOf(name);
  browser.memory(bookings).clear();
  browser.memory(bookings).set(booking.reference, booking);
  browser.memory(tripSwitches).nextFlightsDelay = delay;
  expect(isByAirline({ memory: (slot) => browser.memory(slot) } as Call, flights)).toBe(isFree);
});
