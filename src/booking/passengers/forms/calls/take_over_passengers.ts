import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { knownCart } from "#/booking/engine/refresh_cart";
import { buildPassengerRecords } from "#/booking/passengers/forms/records/known_passengers";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { readPassengerLists } from "#/booking/passengers/forms/records/passenger_lists";
import { reportFailure } from "#/core/http/api_error";
import { saveTraveller } from "./save_traveller";

/**
 * After another search, or in the next session, a booking has a new cart. It gets everybody whom people have entered before and who fits
 * it. Who couldn't be saved is tried once more, and again when people come back to the page.
 */
export async function takeOverPassengers(booking: BookingStateDataProvider): Promise<void> {
  if (!booking.formerTravellers.length) return;
  for (const _ of ["first try", "second try"]) {
    const missing = await findMissing(booking);
    for (const [place, passenger] of missing)
      await saveTraveller(booking, place, passenger).catch(reportFailure);
  }
  await knownCart(booking);
}

/** The former passengers whose places in the cart are empty. The first adult stays the first adult, whoever else comes along. */
async function findMissing(
  booking: BookingStateDataProvider,
): Promise<readonly (readonly [number, PassengerFormValues])[]> {
  const { data: cart } = await knownCart(booking);
  const lists = readPassengerLists();
  const before = buildPassengerRecords(lists, booking.formerTravellers);
  const now = buildPassengerRecords(lists, cart.travelers);
  const placeOf = (wanted: PassengerFormValues) => {
    const isAlike = ({ passengerType }: PassengerFormValues) => passengerType === wanted.passengerType;
    const places = now.flatMap((each, place) => (isAlike(each) ? [place] : []));
    return (
      places[before.filter(isAlike).findIndex(({ travellerId }) => travellerId === wanted.travellerId)] ?? -1
    );
  };
  return before.flatMap((passenger) => {
    const place = placeOf(passenger);
    const { travellerId, accompanyingAdult, lastName } = now[place] ?? {};
    if (!passenger.lastName || !travellerId || lastName) return [];
    const adult = passenger.accompanyingAdult && now[placeOf(passenger.accompanyingAdult)];
    return [[place, { ...passenger, travellerId, accompanyingAdult: adult ?? accompanyingAdult }] as const];
  });
}
