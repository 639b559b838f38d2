import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import { refreshCart } from "#/booking/engine/refresh_cart";
import { startBookingWithCart, type TrialTrip } from "#/booking/entry/booking_example";
import { buildFlightSearchRequest, searchBookingFlights } from "#/booking/fare/calls/flight_search_calls";
import { serviceCode } from "#/booking/model/service_codes";
import { addTrialContacts, nameEverybody } from "#/booking/seatmap/seats_example";
import { parseApiDateTime } from "#/core/dates/date_texts";

// Bookings of the stand-in airline, for trying out the cart and what follows it.

/** Starts a booking for which people have chosen their flights out, and nothing else. */
export async function startWithOneFare(signal?: AbortSignal): Promise<BookingStateDataProvider> {
  const booking = await startBookingWithCart(signal);
  booking.cartId = undefined;
  booking.cart = undefined;
  const service = getBookingApiService(() => booking);
  const request = buildFlightSearchRequest(booking.entryRequest.search, 0, undefined);
  const { data, dictionaries } = await searchBookingFlights(service, request, signal);
  const [{ boundDetails: details, airBounds: [airBound] = [] } = {}] = data.airBoundGroups;
  if (airBound && details) booking.selectedAirBounds.set(0, { airBound, details, dictionaries });
  return booking;
}

const from = (origin: string, out: string, back: string): TrialTrip => ({
  travelers: ["ADT", "ADT", "INF"],
  origin,
  destination: "QVZ",
  offers: (outDay, backDay) => [`${out}-${outDay}*ECOFLEX`, `${back}-${backDay}*ECOFLEX`],
});

/** Journeys that are sold in other currencies, and insured by other rules. */
export const MARKET_TRIPS = {
  London: from("LHR", "ZQ11", "ZQ10"),
  Singapore: from("SIN", "ZQ41", "ZQ40"),
  Sydney: from("SYD", "ZQ59", "ZQ58"),
  Delhi: from("DEL", "ZQ99", "ZQ98"),
  Tokyo: from("NRT", "ZQ91", "ZQ90"),
  Kuwait: from("KWI", "ZQ683", "ZQ682"),
};

/** Starts a booking in which everybody has a name, and can be reached. */
export async function startCompleteCart(
  { trip, lastName = "Marsh" }: { trip?: TrialTrip; lastName?: string } = {},
  signal?: AbortSignal,
): Promise<BookingStateDataProvider> {
  const booking = await startBookingWithCart(signal, trip);
  await nameEverybody(booking, lastName);
  await addTrialContacts(booking);
  await refreshCart(booking, signal);
  return booking;
}

/** Adds a hold, for people who want time to think about their order. */
export async function chooseTrialHold(booking: BookingStateDataProvider): Promise<void> {
  const service = getBookingApiService(() => booking);
  const catalogue = await fetchServicesCatalogue(service, booking.createdOrder ?? {});
  const hold = catalogue.data.services?.find((offered) => serviceCode(offered) === "TIME");
  const [price] = hold?.prices?.totalPrices ?? [];
  booking.timeToThinkChoice = {
    selected: true,
    total: price?.total,
    currencyCode: price?.currencyCode,
    expiry: parseApiDateTime(hold?.parameters?.find(({ code }) => code === "expiryDateTime")?.value),
    serviceId: hold?.id,
    quantity: hold?.quantity,
  };
}
