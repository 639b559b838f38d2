import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { createBookingCart, fetchBookingCart } from "#/booking/engine/cart_calls";
import { installBookingState } from "#/booking/engine/current_booking";
import { addDays, today } from "#/core/dates/calendar_days";
import { prepareEntryRequest } from "./prepare_entry_request";
import { startBooking } from "./start_booking";

interface Trip {
  readonly travelers?: readonly string[];
  /** The flights of a direction: "ZQ11", or "ZQ11+ZQ22" with a change. */
  readonly flights?: readonly [out: string, back: string];
  readonly fareFamily?: string;
}

/**
 * For trying out what comes after the choice of flights: a booking of the stand-in airline. Unless told otherwise, two
 * adults, a teenager, a child and an infant fly from Kelvara to London and back. It becomes the current one.
 */
export async function startBookingWithCart(
  signal = new AbortController().signal,
  {
    travelers = ["ADT", "ADT", "C15", "CHD", "INF"],
    flights = ["ZQ10", "ZQ11"],
    fareFamily = "ECOFLEX",
  }: Trip = {},
): Promise<BookingStateDataProvider> {
  const [out, back] = [addDays(today(), 20), addDays(today(), 27)];
  const search = {
    travelers: travelers.map((passengerTypeCode) => ({ passengerTypeCode })),
    itineraries: [
      { originLocationCode: "QVZ", destinationLocationCode: "LHR", departureDate: out },
      { originLocationCode: "LHR", destinationLocationCode: "QVZ", departureDate: back },
    ],
  };
  const request = await prepareEntryRequest({ metadata: { search } }, signal);
  const state = await startBooking("/home", request, signal);
  const service = getBookingApiService(() => state);
  const offers = [out, back].map(
    (day, place) =>
      `${flights[place]
        ?.split("+")
        .map((flight) => `${flight}-${day}`)
        .join("+")}*${fareFamily}`,
  );
  state.cartId = await createBookingCart(service, offers);
  state.cart = await fetchBookingCart(service, state.cartId, signal);
  installBookingState(state);
  return state;
}
