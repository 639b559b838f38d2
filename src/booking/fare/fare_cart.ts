import type { BookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  createBookingCart,
  deleteBookingCartAirOffer,
  updateBookingCartAirBounds,
} from "#/booking/engine/cart_calls";
import { knownCart, refreshCart } from "#/booking/engine/refresh_cart";
import type { CartResponse } from "#/booking/model/cart";
import { requireId } from "#/core/http/require_id";
import { cartBoundDiffersFromSelection } from "./rules/cart_comparison";

// These functions bring the cart of a booking in line with the fares chosen, and reject when that fails. From the moment a
// change is on its way, nobody knows the cart until it has been read again, since the answer may get lost.

export async function createCart(
  service: BookingApiService,
  state: BookingStateDataProvider,
  lastIndex: number,
): Promise<void> {
  state.cartId = await createBookingCart(service, chosenIds(state, lastIndex));
  await refreshCart(state);
}

/** Puts all fares chosen into the cart, unless it holds them already. */
export async function updateCartAirBounds(
  service: BookingApiService,
  state: BookingStateDataProvider,
  itineraryIndex: number,
): Promise<void> {
  if (!differs(await knownCart(state), state, itineraryIndex)) return;
  const ids = chosenIds(state, itineraryIndex);
  state.cart = undefined;
  await updateBookingCartAirBounds(service, requireId(state.cartId), ids);
  await refreshCart(state);
}

/** Drops the offer for later bounds after another choice for an earlier one: they are asked for again. */
export async function dropChangedBoundOffer(
  service: BookingApiService,
  state: BookingStateDataProvider,
  itineraryIndex: number,
): Promise<void> {
  if (!state.cartId) return;
  const cart = await knownCart(state);
  const [offer] = cart.data.airOffers ?? [];
  if (!offer || !differs(cart, state, itineraryIndex)) return;
  for (const index of [...state.selectedAirBounds.keys()])
    if (index > itineraryIndex) state.selectedAirBounds.delete(index);
  state.cart = undefined;
  await deleteBookingCartAirOffer(service, state.cartId, requireId(offer.id));
  await refreshCart(state);
}

/** Whether the cart holds other flights than those chosen up to a bound: an earlier change may not have got through. */
const differs = (
  cart: CartResponse,
  { selectedAirBounds }: BookingStateDataProvider,
  lastIndex: number,
): boolean =>
  [...selectedAirBounds].some(
    ([index, selection]) => index <= lastIndex && cartBoundDiffersFromSelection(cart, index, selection),
  );

/** The ids of the chosen fares, in the order of their bounds. One that is missing would be a flight that nobody books. */
const chosenIds = ({ selectedAirBounds }: BookingStateDataProvider, lastIndex: number): readonly string[] =>
  Array.from({ length: lastIndex + 1 }, (_, index) =>
    requireId(selectedAirBounds.get(index)?.airBound.airBoundId),
  );
