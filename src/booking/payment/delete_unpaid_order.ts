import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { orderPayments, PaymentInDoubt } from "#/booking/engine/order_payments";
import type { CreatedOrder } from "#/booking/model/order";
import { logDebug } from "#/core/report/app_log";
import { tellOfDoubt } from "./open_confirmation";
import { deleteLeftOrder } from "./settle_orders";

/** A page and the end of the whole booking may give back the same order. */
const underWay = new Set<string>();

/**
 * Gives back the seats of an order that people don't pay. Should that fail, it is tried again later, and nobody has to hear of it. If
 * it turns out to have been paid, it stays, and people read its confirmation; if nobody knows, they read so.
 */
export async function deleteUnpaidOrder(
  order: Pick<CreatedOrder, "orderId" | "lastName"> | undefined,
  booking: BookingStateDataProvider = currentBookingState(),
): Promise<void> {
  if (!order?.orderId || !order.lastName || orderPayments.standingOf(order) === "made") return;
  if (underWay.has(order.orderId)) return;
  underWay.add(order.orderId);
  try {
    void orderPayments.noteLeft(order, booking);
    const left = orderPayments.find(order);
    if (left) await deleteLeftOrder(left);
  } catch (error) {
    logDebug("Error occurred", error);
    if (error instanceof PaymentInDoubt) tellOfDoubt();
  } finally {
    underWay.delete(order.orderId);
  }
}
