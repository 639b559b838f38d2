import { currentBookingState } from "#/booking/engine/current_booking";
import { orderPayments } from "#/booking/engine/order_payments";
import type { TrialTrip } from "#/booking/entry/booking_example";
import { formatTripAmount, tripCost } from "#/booking/model/trip_cost";
import { watchOrders } from "#/booking/payment/open_orders/watch_orders";
import { startBookingWithExtras } from "#/booking/pricedetails/extras_example";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import type { PaymentResult } from "#/web/view/calls/payment_result";

/** The ways to pay, by the words on the payment page of the stand-in airline. */
type WayToPay = "Pay" | "Pay only to hold the booking";

/** Pays for a booking, for trying out what follows: that of `startBookingWithExtras`, paid or on hold. */
export async function startPaidBooking(
  trip?: TrialTrip,
  { by = "Pay", signal }: { by?: WayToPay; signal?: AbortSignal } = {},
): Promise<PaymentResult> {
  await startBookingWithExtras(trip, signal);
  // In the gallery, no page tells the app that people read how it ended, and a message would.
  await orderPayments.decide(currentBookingState().unpaidOrder, { hasRead: "all" });
  return payAtOnce(by);
}

/** Pays for the current booking without showing the payment page. */
export async function payAtOnce(by: WayToPay = "Pay"): Promise<PaymentResult> {
  await watchOrders();
  const booking = currentBookingState();
  const address = fillPath(`${settings.paymentSite}/booking/{0}/paid`, booking.createdOrder?.orderId ?? "");
  const query = new URLSearchParams({ by });
  await fetch(`${address}?${query}`, { method: "POST", mode: "no-cors", credentials: "include" });
  const isHold = by !== "Pay";
  const [currencyCode = "", paymentAmount = ""] = isHold
    ? ["USD", "25.00"]
    : formatTripAmount(tripCost(booking)).split(" ");
  return {
    status: true,
    mopId: "CARD",
    error: null,
    errorCode: null,
    currencyCode,
    paymentAmount,
    priceTotal: paymentAmount,
    paymentTransactionId: "TX-1",
    ppId: "PP-1",
    mopLabel: "label_mop_creditcard",
    cardVendor: "VI",
    concealedCardNumber: "XXXXXXXXXXXX4242",
    ...(isHold && {
      isTTTInitialPayment: true,
      tttExpiryDateTime: booking.createdOrder?.expirationDateTime ?? "",
    }),
  };
}
