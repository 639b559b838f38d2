import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  addBookingInsurance,
  addBookingOrderServices,
  submitBookingSeatSelections,
} from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { startBookingWithCart } from "#/booking/entry/start_booking_with_cart";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { makeOrder } from "#/booking/payment/make_order";

/**
 * For trying out what comes after the extras: a booking as `startBookingWithCart` makes it, but ordered, with seats and
 * baggage for everybody, a bundle and an insurance.
 */
export async function startBookingWithExtras(
  ...trip: Parameters<typeof startBookingWithCart>
): Promise<BookingStateDataProvider> {
  const booking = await startBookingWithCart(...trip);
  const names = ["Ada", "Ben", "Cleo", "Dan", "Eve", "Finn", "Gwen", "Hugo", "Iris"];
  for (const [place, { id }] of (booking.cart?.data?.travelers ?? []).entries()) {
    await saveTraveller(booking, place, { travellerId: id, firstName: names[place], lastName: "Marsh" });
  }
  const { data } = await makeOrder(booking);
  const service = getBookingApiService(() => booking);
  const order = booking.createdOrder ?? {};
  const bounds = (data?.airBounds ?? []).map(({ flights = [] }) => flights.map(({ id = "" }) => id));
  const [first = "", ...others] = (data?.travelers ?? [])
    .filter(({ passengerTypeCode }) => passengerTypeCode !== "INF")
    .map(({ id = "" }) => id);
  const seated = [first, ...others];
  await submitBookingSeatSelections(service, order, {
    seats: bounds.flat().flatMap((flightId) =>
      seated.map((travelerId, place) => ({
        flightId,
        seatSelections: [{ travelerId, seatNumber: `4${place}A` }],
      })),
    ),
  });
  const parameters = [{ code: "WVAL", value: "20" }];
  await addBookingOrderServices(service, order, {
    services: [
      ...bounds.flatMap((flightIds) =>
        seated.map((travelerId) => ({ serviceId: `XBAG20:${flightIds.join("+")}`, travelerId, parameters })),
      ),
      ...bounds.flat().map((flightId) => ({ serviceId: `XBSS:${flightId}`, travelerId: first })),
    ],
  });
  await addBookingInsurance(service, order, "INS-premier");
  await refreshOrder(booking);
  return booking;
}
