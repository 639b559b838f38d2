import type { CartResponse } from "#/booking/model/cart";
import { cartBounds, findDictionaryFlight, flightKey } from "#/booking/model/order_facts";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";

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
    return !inCart || !inSearch || flightKey(inCart) !== flightKey(inSearch);
  });
}
