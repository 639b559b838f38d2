import { usualDecimals } from "#/core/number_texts";
import type { AirBound } from "./air_bound";
import type { BookingCart } from "./cart";
import type { BookingDictionaries, DictionaryFlight } from "./dictionaries";
import type { BookingOrder, PricesByKey } from "./order";
import type { DetailedPrice } from "./prices";

/** An order or a cart, with what its ids stand for. */
interface WithDictionaries {
  readonly dictionaries?: BookingDictionaries | undefined;
}

const firstItem = (cart: BookingCart | undefined) => cart?.airOffers?.[0]?.offerItems?.[0];

export const cartPrice = (cart: BookingCart | undefined): DetailedPrice | undefined =>
  firstItem(cart)?.prices?.totalPrices?.[0];

export const cartBounds = (cart: BookingCart | undefined): readonly AirBound[] =>
  firstItem(cart)?.air?.bounds ?? [];

export const defaultPriceEntry = (prices: PricesByKey | undefined): DetailedPrice | undefined =>
  prices?.default;

export const orderPrice = (order: Pick<BookingOrder, "prices"> | undefined): DetailedPrice | undefined =>
  defaultPriceEntry(order?.prices?.totalPrice?.[0]);

/** The fee that people pay only because they pay by card. */
export const cardFeeOf = ({ fees }: DetailedPrice): number =>
  fees?.find(({ nature }) => nature === "paymentCard")?.value ?? 0;

export function findDictionaryFlight(
  { dictionaries }: WithDictionaries,
  flightId: string,
): DictionaryFlight | undefined {
  const flights = dictionaries?.flight;
  return flights && Object.hasOwn(flights, flightId) ? flights[flightId] : undefined;
}

/** Whether a part of a journey is by train. Some are, and are sold as flights. */
export const isTrain = (flight: DictionaryFlight | undefined): boolean =>
  flight?.aircraftCode?.toUpperCase() === "TRN";

/** A key that tells a flight from all others. Ids don't: searches, carts and orders have their own. */
export const flightKey = ({ flightDesignator, departure, arrival }: DictionaryFlight): string =>
  [
    flightDesignator?.marketing?.airlineCode,
    flightDesignator?.marketing?.flightNumber,
    departure?.locationCode,
    departure?.dateTime,
    arrival?.locationCode,
  ].join();

const flightsOf = (bounds: readonly AirBound[]) => bounds.flatMap(({ flights }) => flights ?? []);

/** The ids of flights that leave at another time than booked. */
export const changedFlightIds = (bounds: readonly AirBound[]): string[] =>
  flightsOf(bounds).flatMap(({ statusCode, id }) => (statusCode === "TK" && id !== undefined ? [id] : []));

/** Whether a flight has been cancelled or isn't confirmed. */
export const hasUnconfirmedFlight = (bounds: readonly AirBound[]): boolean =>
  flightsOf(bounds).some(({ statusCode }) => ["UC", "UN", "CX"].includes(statusCode ?? ""));

/**
 * How many decimal places a currency has: the first dictionary that knows it decides. An amount without its currency is in the only one
 * that the answer explains.
 */
export function currencyDecimals(
  currencyCode = "",
  ...dictionaries: readonly (BookingDictionaries | undefined)[]
): number {
  const known = dictionaries.flatMap(({ currency = {} } = {}) => {
    const [only = "", ...others] = Object.keys(currency);
    return currency[currencyCode || (others.length ? "" : only)] ?? [];
  });
  if (!known.length) return usualDecimals(currencyCode);
  return known.find(({ decimalPlaces }) => decimalPlaces !== undefined)?.decimalPlaces ?? 0;
}
