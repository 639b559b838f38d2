import { addDays, clockAt, instantOf, weekday, zonedClockAt } from "./airport_time";
import { type Airport, airportOf, kilometresBetween } from "./airports";
import { chance } from "./chance";
import { type Link, linkOfNumber, linksBetween, type Operator } from "./network";
import { terminalAt } from "./terminals";

export interface Designator {
  readonly airlineCode: string;
  readonly airlineName: string;
  readonly flightNumber: string;
}

/** A departure or an arrival. */
export interface Stop {
  readonly airport: Airport;
  readonly terminal?: string;
  readonly at: number;
  /** What the clock at the airport shows, such as "2027-03-01T08:10:00". */
  readonly clock: string;
  /** The clock at the airport with its offset from UTC. */
  readonly zonedClock: string;
}

/** How many days later it is by the second clock: -1 where people arrive the day before, over the date line. */
export const daysBetween = (one: Stop, other: Stop): number =>
  (Date.parse(other.clock.slice(0, 10)) - Date.parse(one.clock.slice(0, 10))) / 86_400_000;

/** One flight, or a train with a flight number, on one day. */
export interface Flight {
  /** The flight's id, always the same, such as "ZQ52-2027-03-01"; `flightOfId` finds the flight again. */
  readonly id: string;
  readonly number: number;
  /** The date of the departure, at its airport. */
  readonly date: string;
  readonly operator: Operator;
  readonly marketing: Designator;
  readonly operating: Designator;
  readonly departure: Stop;
  readonly arrival: Stop;
  readonly minutes: number;
  readonly aircraft: { readonly code: string; readonly name: string };
}

/** The flight with a number on a date: "52", "0052" and "ZQ52" are one flight. */
export function flightByNumber(number: string | number, date: string): Flight | undefined {
  const digits = String(number).replace(/^ZQ/i, "");
  const found = /^\d{1,4}$/.test(digits) ? linkOfNumber(Number(digits)) : undefined;
  return found && isDate(date) && flies(found.link, date)
    ? makeFlight(found.link, found.place, date)
    : undefined;
}

export function flightOfId(id: string): Flight | undefined {
  const [, number = "", date = ""] = /^ZQ(\d+)-(.+)$/.exec(id) ?? [];
  return flightByNumber(number, date);
}

/** The nonstop flights of a day, in order of departure. */
export function flightsBetween(origin: string, destination: string, date: string): readonly Flight[] {
  const [from, to] = [airportOf(origin), airportOf(destination)];
  if (!from || !to || !isDate(date)) return [];
  return linksBetween(from, to)
    .filter((link) => flies(link, date))
    .flatMap((link) => {
      const back = link.outer === from ? 1 : 0;
      return Array.from({ length: link.daily }, (_, turn) => makeFlight(link, turn * 2 + back, date));
    })
    .sort((one, other) => one.departure.at - other.departure.at);
}

const isDate = (text: string): boolean =>
  /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text)) && addDays(text, 0) === text;

/** Smaller places rest on two days of the week. */
const flies = ({ daily, outer }: Link, date: string): boolean =>
  daily > 1 || (weekday(date) + outer.position) % 7 < 5;

/** When the flights of a day leave at the earliest, in minutes after midnight: out, then back. */
const LEAVES = {
  early: [
    [490, 870, 1200, 90],
    [600, 960, 1320, 400],
  ],
  feeder: [
    [720, 1250, 420, 1020],
    [370, 960, 660, 1200],
  ],
  next: [
    [750, 1110],
    [750, 1110],
  ],
} as const;

function makeFlight(link: Link, place: number, date: string): Flight {
  const number = link.firstNumber + place;
  const isBack = place % 2 === 1;
  const [from, to] = isBack ? [link.outer, link.inner] : [link.inner, link.outer];
  const times = LEAVES[link.leaves ?? "feeder"];
  const earliest = times[isBack ? 1 : 0][place >> 1] ?? 0;
  const leaves = earliest + toFive(chance(`departure ${number}`) * 90);
  const clock = new Date(Date.parse(date) + leaves * 60_000).toISOString().slice(0, 19);
  const at = instantOf(clock, from.zone);
  const distance = kilometresBetween(from, to);
  const minutes = link.operator === "rail" ? toFive(distance / 2 + 20) : toFive(distance / 14 + 35);
  return {
    id: `ZQ${number}-${date}`,
    number,
    date,
    operator: link.operator,
    marketing: { airlineCode: "ZQ", airlineName: "Talvora", flightNumber: String(number) },
    operating: operatorOf(link.operator, number),
    departure: stop(from, at, link.operator),
    arrival: stop(to, at + minutes * 60_000, link.operator),
    minutes,
    aircraft: aircraftOf(link.operator, distance),
  };
}

const toFive = (minutes: number): number => Math.round(minutes / 5) * 5;

const stop = (airport: Airport, at: number, operator: Operator): Stop => ({
  airport,
  ...terminalAt(airport, operator),
  at,
  clock: clockAt(at, airport.zone),
  zonedClock: zonedClockAt(at, airport.zone),
});

function operatorOf(operator: Operator, number: number): Designator {
  if (operator === "own") return { airlineCode: "ZQ", airlineName: "Talvora", flightNumber: String(number) };
  const flightNumber = String(number < 4000 ? number + 5000 : number - 3000);
  return operator === "rail"
    ? { airlineCode: "9B", airlineName: "Corridor Rail", flightNumber }
    : { airlineCode: "0V", airlineName: "Velmora Air", flightNumber };
}

function aircraftOf(operator: Operator, distance: number): Flight["aircraft"] {
  if (operator === "rail") return { code: "TRN", name: "Train" };
  if (operator === "partner" && distance < 4000) return { code: "E90", name: "Embraer 190" };
  if (distance > 8500) return { code: "351", name: "Airbus A350-1000" };
  return distance > 4500 ? { code: "789", name: "Boeing 787-9" } : { code: "32N", name: "Airbus A320neo" };
}
