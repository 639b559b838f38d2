import { runInAction } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { createBookingOrder } from "#/booking/engine/order_calls";
import { paidAlready } from "#/booking/engine/payment_guards";
import { knownCart } from "#/booking/engine/refresh_cart";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { requireId } from "#/core/http/require_id";
import { settings } from "#/core/settings";
import { canOpenService } from "#/web/view/web_view_scripts";
import { leadOnIfPaidBefore } from "./open_orders/lead_on_if_paid";
import { replaceOrder } from "./replace_order";

interface Options {
  /** The payment follows at once: without a page for it, nothing is reserved. */
  readonly isPaidAtOnce?: boolean;
}

/**
 * Makes an order of a booking's cart, in the place of the one before, with what people have agreed to. Rejects when that
 * fails; it can be tried again.
 */
export async function makeOrder(
  booking: BookingStateDataProvider,
  { isPaidAtOnce }: Options = {},
): Promise<OrderDetailsResponse> {
  if (isPaidAtOnce && !canOpenService(settings.paymentSite)) throw new Error("There is no page to pay on");
  // Nobody pays for names or flights that an unanswered change has left there.
  await knownCart(booking);
  if (await leadOnIfPaidBefore(booking)) throw paidAlready();
  const service = getBookingApiService(() => booking);
  const created = await replaceOrder(booking, (previousOrder) =>
    createBookingOrder(service, requireId(booking.cartId), previousOrder),
  );
  runInAction(() => {
    // All that was known and chosen for the order before has gone with it.
    booking.forgetOrder();
    booking.createdOrder = created;
  });
  const details = await refreshOrder(booking);
  booking.orderDetailsAtCreation = details;
  return details;
}
