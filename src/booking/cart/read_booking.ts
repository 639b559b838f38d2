import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { refreshCart } from "#/booking/engine/refresh_cart";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { currentOrder } from "#/booking/model/trip_cost";
import { reportFailure } from "#/core/http/api_error";

/** Reads what the cart shows: the order, or before there is one, the cart. Without either, people are still choosing fares. */
export async function readBooking(booking: BookingStateDataProvider, signal: AbortSignal): Promise<void> {
  const { createdOrder, orderDetails, cartId, cart } = booking;
  const wasNeverRead = createdOrder !== undefined && !orderDetails;
  const readOrder = () =>
    refreshOrder(booking, signal).catch((error) => {
      if (signal.aborted || !wasNeverRead || !cartId) throw error;
      // The next order takes the place of this one, and holds what is in the cart.
      reportFailure(error);
    });
  const showsOrder = currentOrder(booking) !== undefined;
  await Promise.all([
    (showsOrder || wasNeverRead) && readOrder(),
    cartId && (!showsOrder || !cart) && refreshCart(booking, signal),
  ]);
}
