import { addDays } from "../timetable/airport_time";
import { airportOf } from "../timetable/airports";
import { journeysBetween } from "../timetable/journeys";
import { decimalsOf, fareFamilies, fareOf, saleCurrency } from "./fares";
import { isForSale } from "./fares_search";

const [cheapest] = fareFamilies;
const DAY = 86_400_000;

/** Lowest fares by route, currency and day. Fares never change, and a calendar asks for a whole year. */
const known = new Map<string, number | undefined>();

/** What an adult pays for the cheapest flight of a day, in the currency's smallest unit. Today, some can't be bought any more. */
export function lowestFare(
  origin: string,
  destination: string,
  date: string,
  currency: string,
): number | undefined {
  const isNear = Date.parse(date) < Date.now() + DAY;
  const key = [origin, destination, date, currency].join();
  if ((isNear || !known.has(key)) && cheapest) {
    const prices = journeysBetween(origin, destination, date)
      .filter(isForSale)
      .map((journey) => {
        const { base, taxes } = fareOf({ journey, family: cheapest }, "ADT", currency);
        return base + taxes;
      });
    known.set(key, prices.length ? Math.min(...prices) : undefined);
  }
  return known.get(key);
}

export const currencyFrom = (origin: string): string => saleCurrency(airportOf(origin)?.country ?? "");

/** Few letters, since a day of the calendar is small: "412", "7.4M". */
export function shortAmount(amount: number, currency: string, language: string): string {
  const whole = amount / 10 ** decimalsOf(currency);
  return new Intl.NumberFormat(language, whole < 100_000 ? {} : { notation: "compact" }).format(whole);
}

export const yearFrom = (date: string): string[] =>
  Array.from({ length: 366 }, (_, days) => addDays(date, days));
