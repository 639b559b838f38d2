import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { createBookingCart, fetchBookingCart } from "#/booking/engine/cart_calls";
import { installBookingState } from "#/booking/engine/current_booking";
import { addDays, today } from "#/core/dates/calendar_days";
import { prepareEntryRequest } from "./prepare_entry_request";
import { startBooking } from "./start_booking";

/**
 * For trying out what comes after the choice of flights: a booking of the stand-in airline with two adults, a teenager, a
 * child and an infant, from Kelvara to London and back. It becomes the current one.
 */
export async function startBookingWithCart(
  signal = new AbortController().signal,
): Promise<BookingStateDataProvider> {
  const [out, back] = [addDays(today(), 20), addDays(today(), 27)];
  const search = {
    travelers: ["ADT", "ADT", "C15", "CHD", "INF"].map((passengerTypeCode) => ({ passengerTypeCode })),
    itineraries: [
      { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: out },
      { originLocationCode: "LHR", destinationLocationCode: "QVZ", departureDate: back },
    ],
  };
  const request = await prepareEntryRequest({ metadata: { search } }, signal);
  const state = await startBooking("/home", request, signal);
  const service = getBookingApiService(() => state);
  state.cartId = await createBookingCart(service, [`ZQ10-${out}*ECOFLEX`, `ZQ11-${back}*ECOFLEX`]);
  state.cart = await fetchBookingCart(service, state.cartId, signal);
  installBookingState(state);
  return state;
}
