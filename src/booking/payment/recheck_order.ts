import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { checkOrderFlightStatus, type FlightStatusCheck } from "#/booking/model/flight_status";

/** Reads the order of a booking again: nobody may pay for flights that have changed without knowing it. Rejects when that fails. */
export async function recheckOrder(booking: BookingStateDataProvider): Promise<FlightStatusCheck> {
  const order = await refreshOrder(booking);
  // It could never be read until now.
  booking.orderDetailsAtCreation ??= order;
  return checkOrderFlightStatus(booking.orderDetailsAtCreation, order);
}
