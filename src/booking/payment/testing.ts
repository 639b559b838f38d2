import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { OrderPayments, orderPayments } from "#/booking/engine/order_payments";
import { startBookingWithCart, type TrialTrip } from "#/booking/entry/booking_example";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";

/** For trying out what comes after the passengers: the booking of `startBookingWithCart`, whose first adult has a name. */
export async function startBookingToPay(
  lastName = "Marsh",
  { trip, signal }: { readonly trip?: TrialTrip | undefined; readonly signal?: AbortSignal } = {},
): Promise<BookingStateDataProvider> {
  const booking = await startBookingWithCart(signal, trip);
  const [first] = booking.cart?.data.travelers ?? [];
  await saveTraveller(booking, 0, {
    travellerId: first?.id,
    passengerType: "ADT",
    firstName: "Ada",
    lastName,
  });
  return booking;
}

/** The next test isn't asked about payments of the one before. */
export async function forgetPayments(): Promise<void> {
  // The next run of the app would find them all.
  for (const order of await new OrderPayments().unsettled()) await orderPayments.forget(order);
}
