import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { OrderKey } from "#/booking/engine/order_extras_calls";
import { refreshCart } from "#/booking/engine/refresh_cart";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { AirBound } from "#/booking/model/air_bound";
import type { CartResponse } from "#/booking/model/cart";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { cartBounds } from "#/booking/model/order_facts";
import type { BookingTraveler } from "#/booking/model/traveler";
import { currentOrder } from "#/booking/model/trip_cost";
import { shareRun } from "#/core/http/shared_run";

interface WhatIsBooked {
  readonly travelers: readonly BookingTraveler[];
  readonly bounds: readonly AirBound[];
}

export interface ShownCart extends WhatIsBooked {
  readonly cart: CartResponse;
  readonly cartId: string;
  /** The key under which answers about the cart are kept; empty when it has no offer. */
  readonly cartKey: string;
}

export interface ShownOrder extends WhatIsBooked {
  readonly order: OrderDetailsResponse;
  readonly orderKey: OrderKey;
}

/** The booking that people are told about: the order that has been made, or, before there is one, the cart. */
export type ShownBooking = ShownCart | ShownOrder;

export const isOrder = (shown: ShownBooking): shown is ShownOrder => "order" in shown;

const loads = new WeakMap<BookingStateDataProvider, () => Promise<ShownBooking>>();

/**
 * Loads the booking from which all that is said of it starts. Whatever it doesn't hold yet is fetched once for all who ask, and
 * kept there.
 */
export function loadShownBooking(booking: BookingStateDataProvider): Promise<ShownBooking> {
  const load = loads.get(booking) ?? shareRun(() => readShownBooking(booking));
  loads.set(booking, load);
  return load();
}

async function readShownBooking(booking: BookingStateDataProvider): Promise<ShownBooking> {
  const { createdOrder, cartId } = booking;
  await Promise.all([
    createdOrder && (!booking.orderDetails || booking.orderIsOutdated) && refreshOrder(booking),
    cartId && !booking.cart && refreshCart(booking),
  ]);
  // People may have gone back and chosen other flights since they made the order. It then waits to be replaced.
  const order = currentOrder(booking);
  if (createdOrder && order) {
    const { travelers = [], airBounds } = order.data;
    return { order, orderKey: createdOrder, travelers, bounds: airBounds };
  }
  const { cart, cartKey } = booking;
  if (!cartId || !cart) throw new Error("There is no cart to tell about");
  const { travelers = [] } = cart.data;
  return { cart, cartId, cartKey, travelers, bounds: cartBounds(cart.data) };
}
