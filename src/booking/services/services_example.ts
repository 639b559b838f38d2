import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { startOrderWithSeats } from "#/booking/seatmap/seats_example";

/** Makes an order of the stand-in airline for trying out the pages for extras, with all that they have to know of it. */
export async function startOrderWithCatalogue(
  ...trip: Parameters<typeof startOrderWithSeats>
): Promise<BookingStateDataProvider> {
  const booking = await startOrderWithSeats(...trip);
  const service = getBookingApiService(() => booking);
  const [catalogue] = await Promise.all([
    fetchServicesCatalogue(service, booking.createdOrder ?? {}),
    loadExtraServiceConfig(booking),
  ]);
  booking.servicesCatalogue = catalogue;
  return booking;
}
