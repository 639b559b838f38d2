import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { knownCart } from "#/booking/engine/refresh_cart";
import { buildPassengerRecords } from "#/booking/passengers/forms/records/known_passengers";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { readPassengerLists } from "#/booking/passengers/forms/records/passenger_lists";
import { reportFailure } from "#/core/http/api_error";
import { saveTraveller } from "./save_traveller";

/**
 * After another search, or in the next session, a booking has a new cart. For the same kinds of passengers, it gets those that people
 * have entered before. Whoever can't be saved is to be entered again.
 */
export async function takeOverPassengers(booking: BookingStateDataProvider): Promise<void> {
  const { formerTravellers } = booking;
  if (!formerTravellers.length) return;
  booking.formerTravellers = [];
  const { data: cart } = await knownCart(booking);
  const lists = readPassengerLists();
  const before = buildPassengerRecords(lists, formerTravellers);
  const now = buildPassengerRecords(lists, cart.travelers);
  if (now.some(({ lastName }) => lastName) || kindsOf(now) !== kindsOf(before)) return;
  try {
    for (const [place, passenger] of before.entries()) {
      const adultId = passenger.accompanyingAdult?.travellerId;
      const accompanyingAdult =
        adultId && now[before.findIndex(({ travellerId }) => travellerId === adultId)];
      const { travellerId } = now[place] ?? {};
      if (passenger.lastName)
        await saveTraveller(booking, place, {
          ...passenger,
          travellerId,
          accompanyingAdult: accompanyingAdult || undefined,
        });
    }
  } catch (error) {
    reportFailure(error);
  }
  await knownCart(booking);
}

const kindsOf = (passengers: readonly PassengerFormValues[]): string =>
  passengers.map(({ passengerType }) => passengerType).join();
