import type { CartResponse } from "#/booking/model/cart";
import { requireId } from "#/core/http/require_id";
import { getBookingApiService } from "./booking_service";
import type { BookingStateDataProvider } from "./booking_state";
import { fetchBookingCart } from "./cart_calls";

/** Reads the cart of a booking and keeps it there. Rejects when it can't be read; the one before stays. */
export async function refreshCart(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<CartResponse> {
  const cartId = requireId(booking.cartId);
  const cart = await fetchBookingCart(
    getBookingApiService(() => booking),
    cartId,
    signal,
  );
  if (booking.cartId === cartId) booking.cart = cart;
  return cart;
}

/**
 * The cart as the airline holds it, for whoever compares something with it or changes it. It is read only where the booking has
 * none, or a change of it went unanswered.
 */
export async function knownCart(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<CartResponse> {
  await booking.cartStanding.makeSure(() => refreshCart(booking, signal));
  return booking.cart ?? refreshCart(booking, signal);
}
