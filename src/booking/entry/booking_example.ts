import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { createBookingCart, fetchBookingCart } from "#/booking/engine/cart_calls";
import { installBookingState } from "#/booking/engine/current_booking";
import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import type { PassengerType } from "#/travel/lists/passenger_types";
import { prepareEntryRequest } from "./prepare_entry_request";
import { startBooking } from "./start_booking";

/**
 * A trip to try out: who travels, from Kelvara unless it says otherwise, where to, and with which offers of the stand-in
 * airline.
 */
export interface TrialTrip {
  readonly travelers: readonly PassengerType[];
  readonly origin?: string;
  readonly destination: string;
  readonly offers: (out: CalendarDay, back: CalendarDay) => readonly string[];
}

const usualTrip: TrialTrip = {
  travelers: ["ADT", "ADT", "C15", "CHD", "INF"],
  destination: "LHR",
  offers: (out, back) => [`ZQ10-${out}*ECOFLEX`, `ZQ11-${back}*ECOFLEX`],
};

/**
 * Starts a booking of the stand-in airline for trying out what comes after the choice of flights, as a rule with two adults, a
 * teenager, a child and an infant, from Kelvara to London and back. It becomes the current one.
 */
export async function startBookingWithCart(
  signal = new AbortController().signal,
  { travelers, origin = "QVZ", destination, offers }: TrialTrip = usualTrip,
): Promise<BookingStateDataProvider> {
  const [out, back] = [addDays(today(), 20), addDays(today(), 27)];
  const search = {
    travelers: travelers.map((passengerTypeCode) => ({ passengerTypeCode })),
    itineraries: [
      { originLocationCode: origin, destinationLocationCode: destination, departureDate: out },
      { originLocationCode: destination, destinationLocationCode: origin, departureDate: back },
    ],
  };
  const request = await prepareEntryRequest({ metadata: { search } }, signal);
  const state = await startBooking("/home", request, signal);
  const service = getBookingApiService(() => state);
  state.cartId = await createBookingCart(service, [...offers(out, back)]);
  state.cart = await fetchBookingCart(service, state.cartId, signal);
  installBookingState(state);
  return state;
}
