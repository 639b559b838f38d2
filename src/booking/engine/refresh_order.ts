import type { OrderDetailsResponse } from "#/booking/model/order";
import { getBookingApiService } from "./booking_service";
import type { BookingStateDataProvider } from "./booking_state";
import { fetchBookingOrder } from "./order_calls";

/**
 * Reads the order of a booking anew and keeps it there. Pages call it when they come into sight and find
 * `orderIsOutdated`. Rejects when the order can't be read; the one before stays.
 */
export async function refreshOrder(
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<OrderDetailsResponse> {
  const { createdOrder, orderDetails } = booking;
  const { id, lastName } = orderDetails?.data ?? {};
  const keep = booking.beginOrderReading();
  const service = getBookingApiService(() => booking);
  const details = await fetchBookingOrder(service, createdOrder ?? { orderId: id, lastName }, signal);
  keep(details);
  return details;
}
