import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { CreatedOrder } from "#/booking/model/order";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { appNavigator } from "#/toolkit/navigator";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { findUnreportedPayment } from "./find_unreported_payment";

/** Whoever has paid gets the tickets, wherever they are by now. */
export function openConfirmation(booking: BookingStateDataProvider, payment: PaymentResult): void {
  booking.paymentResult = payment;
  void appNavigator.openAbove("/home", "/booking_confirmation_page", {
    paymentStatusData: payment,
    bookingStateDataProvider: booking,
    ...buildBookingAnalyticsContext(booking),
  });
}

/**
 * Before an order is replaced or deleted, or its extras are changed: if its payment page never said how it ended, the airline is
 * asked, and what has been paid is confirmed. Answers whether it is. Rejects when the airline doesn't answer: then the order has
 * to stay as it is.
 */
export async function confirmIfPaid(
  booking: BookingStateDataProvider,
  order: Pick<CreatedOrder, "orderId" | "lastName"> | undefined = booking.unpaidOrder,
): Promise<boolean> {
  if (!order || !booking.mayBePaid) return false;
  const payment = await findUnreportedPayment(order, booking);
  if (!payment) return false;
  // People may have been choosing other flights since.
  booking.createdOrder ??= order;
  openConfirmation(booking, payment);
  return true;
}
