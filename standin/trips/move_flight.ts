import type { Browser } from "../core/browsers";
import { addDays, clockAt, zonedClockAt } from "../timetable/airport_time";
import { type Airport, airportOf } from "../timetable/airports";
import type { Flight, Stop } from "../timetable/flights";
import { journeysBetween } from "../timetable/journeys";
import { terminalAt } from "../timetable/terminals";
import type { BookedFlight, Booking } from "./bookings";
import { fly } from "./other_flights";

/** Puts the first direction on the next day on which somebody flies there. */
export function moveFirstFlight(browser: Browser, booking: Booking): void {
  const [first = []] = booking.bounds;
  const from = first[0]?.flight;
  const to = first.at(-1)?.flight.arrival.airport.code;
  if (!from || !to) return;
  const { cabin } = first[0] ?? { cabin: "economy" };
  const [journey] = [1, 2, 3].flatMap((days) =>
    journeysBetween(from.departure.airport.code, to, addDays(from.date, days)),
  );
  if (!journey) return;
  const flights = journey.flights.map((flight): BookedFlight => ({ flight, cabin, change: "rescheduled" }));
  fly(browser, booking, 0, flights, true);
}

/** Flies people there without a change, as airlines do when a connection won't be caught. */
export const flyDirectly = (browser: Browser, booking: Booking): void => sendBy(browser, booking, []);

/** Flies people there by way of a city where they wouldn't have changed. */
export function flyByElsewhere(browser: Browser, booking: Booking): void {
  const known = booking.bounds[0]?.map(({ flight }) => flight.arrival.airport.code) ?? [];
  const city = ["DEL", "KUL"].find((code) => !known.includes(code));
  sendBy(
    browser,
    booking,
    [airportOf(city ?? "")].filter((airport) => airport !== undefined),
  );
}

/** People get new tickets, and nobody is checked in for the new flights. */
function sendBy(browser: Browser, booking: Booking, changes: readonly Airport[]): void {
  const [first = []] = booking.bounds;
  const [from, to] = [first[0]?.flight, first.at(-1)?.flight.arrival];
  if (!from || !to) return;
  const airports = [from.departure.airport, ...changes, to.airport];
  const part = (to.at - from.departure.at) / (airports.length - 1);
  const flights = airports.slice(1).map((airport, place): BookedFlight => {
    const leavesAt = from.departure.at + place * part + HOUR;
    const way = {
      from: airports[place] ?? airport,
      to: airport,
      leavesAt,
      arrivesAt: leavesAt + part - 2 * HOUR,
    };
    return {
      cabin: first[0]?.cabin ?? "economy",
      flight: extraFlight(from, EXTRA_NUMBERS + place + 2 * changes.length, way),
    };
  });
  fly(browser, booking, 0, flights, true);
  booking.travellers = booking.travellers.map((traveller) => ({
    ...traveller,
    ticket: traveller.ticket.replace(/^700/, "701"),
  }));
}

const HOUR = 3_600_000;
/** The first of the numbers that no flight of the timetable has. */
const EXTRA_NUMBERS = 9001;

interface Way {
  readonly from: Airport;
  readonly to: Airport;
  readonly leavesAt: number;
  readonly arrivesAt: number;
}

function extraFlight(like: Flight, number: number, { from, to, leavesAt, arrivesAt }: Way): Flight {
  const designator = { ...like.marketing, flightNumber: String(number) };
  return {
    ...like,
    id: `ZQ${number}-${like.date}`,
    number,
    marketing: designator,
    operating: designator,
    departure: stopAt(from, leavesAt),
    arrival: stopAt(to, arrivesAt),
    minutes: (arrivesAt - leavesAt) / 60_000,
  };
}

const stopAt = (airport: Airport, at: number): Stop => ({
  airport,
  ...terminalAt(airport, "own"),
  at,
  clock: clockAt(at, airport.zone),
  zonedClock: zonedClockAt(at, airport.zone),
});
