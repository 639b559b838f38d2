import { decimalsOf } from "../booking/fares";
import { currencyFrom, lowestFare } from "../booking/search_fares";
import type { Call } from "../core/call";
import { WEB_HOST } from "../hosts";
import { airportNames } from "../timetable/airport_names";
import { addDays, weekday } from "../timetable/airport_time";
import { type Airport, airportOf, airports } from "../timetable/airports";
import { linksBetween } from "../timetable/network";
import { siteAt } from "../web/hosted_page";
import { countryOf, inLanguageOf } from "./local_content";

type Days = readonly [out: string, back: string];

/** A place to fly to, for whoever has chosen a country. */
export interface FlightOffer {
  /** The airport's code. */
  readonly destination: string;
  readonly city: string;
  /**
   * The lowest fare, such as "London to Lisbon and back from GBP 234", as the timetable sells it. For a country without an
   * airport, there is none.
   */
  readonly fare?: string;
  /** The address that opens the search, filled in with all this. */
  readonly link: string;
}

interface Sold {
  readonly home: Airport;
  readonly destination: string;
  readonly amount: number;
}

/** The largest airport of the chosen country. */
export const homeAirport = (call: Call): Airport | undefined =>
  airports.find(({ country }) => country === countryOf(call));

/** Whether the airline flies there itself, non-stop. */
export const fliesNonStop = (home: Airport, code: string): boolean => {
  const place = airportOf(code);
  return place !== undefined && linksBetween(home, place).some(({ operator }) => operator === "own");
};

/** An offer to fly to whichever place abroad costs least, of those to which the airline flies itself, if there are any. */
export function flightOffer(call: Call, offered: readonly [string, ...string[]]): FlightOffer {
  const home = homeAirport(call);
  const nonStop = home ? offered.filter((code) => fliesNonStop(home, code)) : [];
  const places = nonStop.length ? nonStop : offered;
  const days = daysAhead();
  const currency = currencyFrom(home?.code ?? "");
  const sold = places.flatMap((destination): Sold[] => {
    if (!home || airportOf(destination)?.country === home.country) return [];
    const there = lowestFare(home.code, destination, days[0], currency);
    const back = lowestFare(destination, home.code, days[1], currency);
    return there && back ? [{ destination, home, amount: there + back }] : [];
  });
  const [cheapest] = sold.sort((one, other) => one.amount - other.amount);
  const { destination } = cheapest ?? { destination: offered[0] };
  return {
    destination,
    city: cityOf(call, airportOf(destination)),
    ...(cheapest && { fare: fareText(call, cheapest, currency) }),
    link: searchLink(call, destination, cheapest && { origin: cheapest.home.code, days }),
  };
}

function fareText(call: Call, { home, destination, amount }: Sold, currency: string): string {
  const [from, to] = [cityOf(call, home), cityOf(call, airportOf(destination))];
  const price = `${currency}\u00a0${(amount / 10 ** decimalsOf(currency)).toLocaleString(call.language)}`;
  return inLanguageOf(call)([
    `${from} to ${to} and back from ${price}`,
    `${from} – ${to} aller-retour dès ${price}`,
  ]);
}

/** A Saturday in a month or so, and the one after it. */
function daysAhead(): Days {
  const inFourWeeks = addDays(new Date().toISOString().slice(0, 10), 28);
  const out = addDays(inFourWeeks, 6 - weekday(inFourWeeks));
  return [out, addDays(out, 7)];
}

export const cityOf = (call: Call, airport: Airport | undefined): string =>
  airport ? airportNames(airport, call.language).city : "";

/** The address that opens the search. What it leaves out, people fill in themselves. */
function searchLink(call: Call, destination: string, known?: { origin: string; days: Days }): string {
  const [departDate, returnDate] = known?.days ?? [];
  const data = { flightType: "r", ond: [{ origin: known?.origin, destination, departDate, returnDate }] };
  return `${siteAt(call, WEB_HOST, "/book_flight")}?data=${encodeURIComponent(JSON.stringify(data))}`;
}
