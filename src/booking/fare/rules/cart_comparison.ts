import type { SelectedAirBound } from "#/booking/fare/records/selected_air_bound";
import type { CartResponse } from "#/booking/model/cart";
import type { DictionaryFlight } from "#/booking/model/dictionaries";
import { cartBounds, findDictionaryFlight } from "#/booking/model/order_facts";

/**
 * Whether the cart holds another fare for a bound than the one chosen. Ids tell nothing here, since each search gives new
 * ones. Flights that nobody knows count as others.
 */
export function cartBoundDiffersFromSelection(
  cart: CartResponse | undefined,
  itineraryIndex: number,
  { airBound, dictionaries }: SelectedAirBound,
): boolean {
  const bound = cartBounds(cart?.data)[itineraryIndex];
  const flights = bound?.flights ?? [];
  const chosen = airBound.availabilityDetails;
  if (!bound || bound.fareFamilyCode !== airBound.fareFamilyCode || flights.length !== chosen.length)
    return true;
  return flights.some(({ id = "" }, position) => {
    const inCart = findDictionaryFlight({ dictionaries: cart?.dictionaries }, id);
    const inSearch = findDictionaryFlight({ dictionaries }, chosen[position]?.flightId ?? "");
    return !inCart || !inSearch || keyOf(inCart) !== keyOf(inSearch);
  });
}

const keyOf = ({ flightDesignator, departure, arrival }: DictionaryFlight): string =>
  [
    flightDesignator?.marketing?.airlineCode,
    flightDesignator?.marketing?.flightNumber,
    departure?.locationCode,
    departure?.dateTime,
    arrival?.locationCode,
  ].join();
