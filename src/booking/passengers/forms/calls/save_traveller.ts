import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { PassengerFormValues } from "#/booking/passengers/forms/records/passenger_form_values";
import { buildPassengerRequest } from "#/booking/passengers/forms/records/passenger_request";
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
  const { cartId = "" } = state;
  const service = getBookingApiService(() => state);
  const stored = state.cart?.data.travelers?.find(({ id }) => id === travellerId);
  const request = buildPassengerRequest(passenger, stored);
  const answer = await updateBookingTraveler(service, cartId, request, travellerId);
  if (state.cartId !== cartId) return;
  if (savedTravellerIndex === undefined) state.savedTravellerChoices.delete(place);
  else state.savedTravellerChoices.set(place, savedTravellerIndex);
  replaceCartTraveller(state, answer.data);
  // An order with the old name mustn't be paid.
  state.putOrderAside();
  const warning = answer.warnings?.find(isBlockingTravelerWarning);
  if (warning) throw { code: String(warning.code), "correlation-id": answer.correlationId };
}
