import { getBookingApiService } from "#/booking/engine/booking_service";
import { deleteBookingOrder } from "#/booking/engine/order_calls";
import { isExpired, isSomebodyElses, type KnownOrder, orderPayments } from "#/booking/engine/order_payments";
import { shareRun } from "#/core/http/shared_run";
import { logDebug } from "#/core/report/app_log";
import { deleteIncompleteBooking } from "#/trips/store/incomplete_bookings";
import { bookingOf, findPayment } from "./find_payment";
import { isAnswer } from "./find_unreported_payment";
import { leadToTickets, tellOfDoubt, tellOfEnd } from "./open_confirmation";
import { settleLater, settleWith } from "./settle_later";

/** Finds out how the payments have ended that nobody knows of, and gives back what people have left. */
export const settleOrders = shareRun(async () => {
  for (const order of await orderPayments.unsettled())
    await settle(order).catch((error) => logDebug("Error occurred", error));
});

settleWith(settleOrders);

/** Whoever starts the app anew reads once that nobody knows. */
const told = new Set<string>();

async function settle(order: KnownOrder): Promise<void> {
  if (isSomebodyElses(order)) return settleQuietly(order);
  try {
    if (await leadToTickets(order)) return;
  } catch (error) {
    if (isExpired(order)) await orderPayments.forget(order);
    else if (!order.booking && !order.isLetGo && !told.has(order.orderId)) tellOfDoubt();
    told.add(order.orderId);
    throw error;
  }
  if (order.isUnanswered) void tellOfEnd(order, "booking_payment_missing");
  if (order.isLeft) await deleteLeftOrder(order);
  // What an earlier run has left unpaid is among the trips, where people can still pay for it.
  else if (!order.booking) await orderPayments.forget(order);
}

/** By asking, the airline confirms what has been paid. */
async function settleQuietly(order: KnownOrder): Promise<void> {
  if (await findPayment(order)) orderPayments.noteMade(order);
  else if (order.isLeft) await deleteLeftOrder(order);
  else await orderPayments.forget(order);
}

/** Unless people have paid for it: then they read its confirmation. Rejects when that isn't known; it is tried again by itself. */
export async function deleteLeftOrder(order: KnownOrder): Promise<void> {
  const { orderId: pnr, lastName } = order;
  const booking = bookingOf(order);
  if (await orderPayments.isPaidAnywhere(order, booking)) return;
  await deleteIncompleteBooking({ pnr, lastName });
  try {
    await deleteBookingOrder(
      getBookingApiService(() => booking),
      order,
    );
  } catch (error) {
    if (!isAnswer(error)) {
      settleLater();
      throw error;
    }
    // What it refuses to delete, the airline drops by itself.
    await orderPayments.forget(order);
  }
  // People may come back to the booking, and order anew.
  if (booking.unpaidOrder?.orderId === pnr) booking.forgetOrder();
}
