import { flightIdsOf } from "#/booking/model/bound_details";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { PriceBreakdown } from "#/booking/model/prices";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { type CalendarDay, readCalendarDay } from "#/core/dates/calendar_days";
import { effectivePrice, formatPrice, type PriceAmount } from "./fare_prices";

/** The day of the departure, by the clock of the airport. */
export const departureDay = ({ details, dictionaries }: SelectedAirBound): CalendarDay | undefined =>
  readCalendarDay(findDictionaryFlight({ dictionaries }, flightIdsOf(details)[0] ?? "")?.departure?.dateTime);

/** The amount that all travellers pay for the bounds chosen so far. */
export const amountToPay = (selections: readonly SelectedAirBound[]): PriceAmount | undefined =>
  sumOf(selections, effectivePrice);

export const totalToPay = (selections: readonly SelectedAirBound[]): string =>
  formatPrice(amountToPay(selections), selections.at(-1)?.dictionaries);

export const totalBeforeDiscount = (selections: readonly SelectedAirBound[]): string =>
  formatPrice(
    sumOf(selections, (price) => price?.original),
    selections.at(-1)?.dictionaries,
  );

/** A sum of prices. There is none when one is missing or in another currency: any sum would be wrong. */
function sumOf(
  selections: readonly SelectedAirBound[],
  priceOf: (price: PriceBreakdown | undefined) => PriceAmount | undefined,
): PriceAmount | undefined {
  const prices = selections.map(({ airBound }) => priceOf(airBound.prices?.totalPrice));
  const currencyCode = prices.at(-1)?.currencyCode;
  const isWhole = prices.every((price) => price?.amount !== undefined && price.currencyCode === currencyCode);
  const amount = prices.reduce((sum, price) => sum + (price?.amount ?? 0), 0);
  return isWhole ? { currencyCode, amount } : undefined;
}

/** The airports of people who come back to another one than they left from. */
export function differentAirports(
  previous: SelectedAirBound | undefined,
  selection: SelectedAirBound | undefined,
): { readonly departure: string; readonly arrival: string } | undefined {
  const left = previous?.details.origin?.airportCode;
  const reached = selection?.details.destination?.airportCode;
  if (!left || !reached || left === reached) return undefined;
  return {
    departure: airportLabel(left, previous.dictionaries),
    arrival: airportLabel(reached, selection.dictionaries),
  };
}

const airportLabel = (code: string, dictionaries: BookingDictionaries | undefined): string =>
  `${dictionaries?.location?.[code]?.airportName ?? ""} (${code})`.trim();
