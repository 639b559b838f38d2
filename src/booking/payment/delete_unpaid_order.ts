import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { orderPayments } from "#/booking/engine/order_payments";
import { UnsurePayment } from "#/booking/engine/payment_guards";
import type { CreatedOrder } from "#/booking/model/order";
import { logDebug } from "#/core/report/app_log";
import { tellOfDoubt } from "./payment_news";
import { settle } from "./settle_orders";

/**
 * Gives back the seats of an order that people don't pay: at once, or as soon as no money can be on its way any more. Should that fail, it is tried again later, and nobody has to hear of it. If it turns out to have been paid, it
 * stays, and people read its confirmation; if nobody knows, they read so.
 */
export async function deleteUnpaidOrder(
  order: Pick<CreatedOrder, "orderId" | "lastName"> | undefined,
  booking: BookingStateDataProvider = currentBookingState(),
): Promise<void> {
  if (!order || orderPayments.isPaid(order)) return;
  void orderPayments.noteLeft(order, booking);
  const left = orderPayments.find(order);
  try {
    if (left) await settle(left);
  } catch (error) {
    logDebug("Error occurred", error);
    if (error instanceof UnsurePayment) tellOfDoubt();
  }
}
