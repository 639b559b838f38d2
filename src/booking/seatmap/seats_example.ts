import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { createBookingContacts } from "#/booking/engine/contact_calls";
import { startBookingWithCart, type TrialTrip } from "#/booking/entry/booking_example";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { makeOrder } from "#/booking/payment/make_order";
import type { PassengerType } from "#/travel/lists/passenger_types";

const FIRST_NAMES = ["Ada", "Ben", "Cleo", "Dan", "Eva", "Finn", "Gia", "Hugo", "Ivy"];

const family = ["ADT", "ADT", "CHD", "INF"] as const;

/** The trips for which people can try to choose seats. */
export const trialTrips = {
  "Return for a family": {
    travelers: family,
    destination: "LHR",
    offers: (out, back) => [`ZQ10-${out}*ECOFLEX`, `ZQ11-${back}*ECOFLEX`],
  },
  "With a partner's flight": {
    travelers: ["ADT"],
    destination: "ABZ",
    offers: (out) => [`ZQ10-${out}+ZQ4924-${out}*ECOFLEX`],
  },
  "Business class": {
    travelers: ["ADT", "ADT", "INF"],
    destination: "SIN",
    offers: (out, back) => [`ZQ40-${out}*BUSFLEX`, `ZQ41-${back}*FIRSTFLEX`],
  },
  "Nine travellers": {
    travelers: Array.from({ length: 9 }, () => "ADT" as const),
    destination: "SIN",
    offers: (out, back) => [`ZQ40-${out}*ECOFLEX`, `ZQ41-${back}*ECOFLEX`],
  },
} satisfies Record<string, TrialTrip>;

/** Makes an order of the stand-in airline, with everybody's name, for trying out what people add to one. */
export async function startOrderWithSeats(
  trip: TrialTrip = trialTrips["Return for a family"],
  lastName = "Marsh",
  signal?: AbortSignal,
): Promise<BookingStateDataProvider> {
  const booking = await startBookingWithCart(signal, trip);
  await nameEverybody(booking, lastName);
  await addTrialContacts(booking);
  await makeOrder(booking);
  return booking;
}

/** Adds contacts to the cart: the first traveller can be reached, and somebody at home. */
export async function addTrialContacts(booking: BookingStateDataProvider): Promise<void> {
  await createBookingContacts(
    getBookingApiService(() => booking),
    booking.cartId,
    {
      travelerId: booking.cart?.data.travelers?.[0]?.id,
      mainContact: {
        phone: { countryPhoneExtension: "44", number: "7700900123" },
        email: { address: "ada@example.com" },
      },
      emergencyContact: { countryPhoneExtension: "44", number: "7700900456", addresseeName: "Bea Marsh" },
    },
  );
}

export async function nameEverybody(booking: BookingStateDataProvider, lastName: string): Promise<void> {
  for (const [place, { id, passengerTypeCode }] of (booking.cart?.data.travelers ?? []).entries()) {
    await saveTraveller(booking, place, {
      travellerId: id,
      passengerType: passengerTypeCode as PassengerType,
      firstName: FIRST_NAMES[place],
      lastName,
    });
  }
}
