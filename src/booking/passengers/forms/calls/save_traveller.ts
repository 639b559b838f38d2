import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { knownCart } from "#/booking/engine/refresh_cart";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { readPassengerLists } from "#/booking/passengers/forms/records/passenger_lists";
import { buildPassengerRequest } from "#/booking/passengers/forms/records/passenger_request";
import { isRefused } from "#/core/http/is_refused";
import {
  isBlockingTravelerWarning,
  replaceCartTraveller,
  updateBookingTraveler,
} from "./update_booking_traveler";

/**
 * Saves the passenger at this place into the cart of the booking. Rejects with what `classifyBookingError` reads, also when
 * the engine has taken the traveller but wants something corrected.
 */
export async function saveTraveller(
  state: BookingStateDataProvider,
  place: number,
  passenger: PassengerFormValues,
): Promise<void> {
  const { travellerId = "", savedTravellerIndex } = passenger;
  const { cartId = "", savedTravellerChoices } = state;
  const service = getBookingApiService(() => state);
  const { data: cart } = await knownCart(state);
  const stored = cart.travelers?.find(({ id }) => id === travellerId) ?? {};
  const request = buildPassengerRequest(passenger, stored, readPassengerLists());
  // An order with the old name mustn't be paid.
  state.putOrderAside();
  const answer = await updateBookingTraveler(service, cartId, request, travellerId).catch((error) => {
    // Nobody knows now who stands at this place.
    if (!isRefused(error)) savedTravellerChoices.delete(place);
    throw error;
  });
  if (state.cartId !== cartId) return;
  if (savedTravellerIndex === undefined) savedTravellerChoices.delete(place);
  else savedTravellerChoices.set(place, savedTravellerIndex);
  replaceCartTraveller(state, answer.data);
  const warning = answer.warnings?.find(isBlockingTravelerWarning);
  if (warning) throw { code: String(warning.code), "correlation-id": answer.correlationId };
}
