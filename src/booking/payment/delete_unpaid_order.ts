import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { deleteBookingOrder } from "#/booking/engine/order_calls";
import type { CreatedOrder } from "#/booking/model/order";
import { logDebug } from "#/core/report/app_log";
import { deleteIncompleteBooking } from "#/trips/store/incomplete_bookings";
import { confirmIfPaid } from "./open_confirmation";

/**
 * Gives back the seats of an order that people don't pay. Should that fail, the airline drops it by itself later, so nobody
 * has to hear of it. If it turns out to have been paid, it stays, and people read its confirmation.
 */
export async function deleteUnpaidOrder(
  order: Pick<CreatedOrder, "orderId" | "lastName"> | undefined,
  booking: BookingStateDataProvider = currentBookingState(),
): Promise<void> {
  if (!order?.orderId || !order.lastName) return;
  try {
    if (await confirmIfPaid(booking, order)) return;
    await deleteIncompleteBooking({ pnr: order.orderId, lastName: order.lastName });
    await deleteBookingOrder(
      getBookingApiService(() => booking),
      order,
    );
    if (booking.unpaidOrder?.orderId === order.orderId) booking.forgetOrder();
  } catch (error) {
    logDebug("Error occurred", error);
  }
}
