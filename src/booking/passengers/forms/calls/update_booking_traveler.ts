import * as v from "valibot";
import type { BookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { answerData } from "#/booking/model/answer_data";
import { BookingTraveler } from "#/booking/model/traveler";
import type { BookingPassengerRequest } from "#/booking/passengers/forms/records/passenger_request";
import { fillPath } from "#/core/addresses";
import { requireId } from "#/core/http/require_id";
import { optionalList } from "#/core/records";
import { BookingApiError } from "#/travel/failures/engine_error";

export const TravelerUpdateResponse = v.object({
  errors: optionalList(BookingApiError),
  warnings: optionalList(BookingApiError),
  data: answerData(BookingTraveler),
});

export interface TravelerUpdateResponse extends v.InferOutput<typeof TravelerUpdateResponse> {
  /** The id by which support finds the call. */
  readonly correlationId: string | undefined;
}

export async function updateBookingTraveler(
  service: BookingApiService,
  cartId: string,
  request: BookingPassengerRequest,
  travellerId: string,
): Promise<TravelerUpdateResponse> {
  const { body, headers } = await service.call(
    fillPath(EngineAddresses.cartTraveler, requireId(cartId), requireId(travellerId)),
    {
      method: "patch",
      changes: service.booking?.cartStanding,
      body: request,
      decoder: TravelerUpdateResponse,
    },
  );
  return { ...body, correlationId: headers["correlation-id"] };
}

/**
 * Whether a warning keeps people from going on: the engine has taken the traveller, and yet something is so wrong that they
 * have to correct it.
 */
export const isBlockingTravelerWarning = ({ code }: BookingApiError): boolean =>
  code === 700152 || code === 700388;

/** Puts the traveller that the engine has answered into the cart of the booking. */
export function replaceCartTraveller(state: BookingStateDataProvider, updated: BookingTraveler): void {
  const { cart } = state;
  if (!cart) return;
  const travelers = (cart.data.travelers ?? []).map((traveler) =>
    traveler.id === updated.id ? updated : traveler,
  );
  state.cart = { ...cart, data: { ...cart.data, travelers } };
}
