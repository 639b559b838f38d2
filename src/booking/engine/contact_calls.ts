import type * as v from "valibot";
import { CartContacts } from "#/booking/model/contacts";
import { bookingAnswer } from "#/booking/model/dictionaries";
import { fillPath } from "#/core/addresses";
import type { CallOptions } from "#/core/http/base_service";
import { requireId } from "#/core/http/require_id";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";

// Like all calls that change something, these run to their end. Contacts that a request doesn't name stay as they are.

const BookingContactsResponse = bookingAnswer(CartContacts);
type Answer = v.InferOutput<typeof BookingContactsResponse> | undefined;

/** Sends a change, and answers with all contacts of the cart. Some successes don't tell. */
async function call(
  service: BookingApiService,
  cartId: string | undefined,
  options: CallOptions<Answer>,
): Promise<CartContacts | undefined> {
  const address = fillPath(EngineAddresses.cartContacts, requireId(cartId));
  const decoder = BookingContactsResponse;
  return (await service.call(address, { ...options, decoder, emptyResult: undefined })).body?.data;
}

/** Adds contacts that the cart doesn't have yet. */
export const createBookingContacts = (
  service: BookingApiService,
  cartId: string | undefined,
  body: CartContacts,
) => call(service, cartId, { method: "post", changes: service.booking?.cartStanding, body });

/** Changes contacts that the cart knows by their ids. */
export const updateBookingContacts = (
  service: BookingApiService,
  cartId: string | undefined,
  body: CartContacts,
) => call(service, cartId, { method: "patch", changes: service.booking?.cartStanding, body });

export const deleteBookingContacts = (
  service: BookingApiService,
  cartId: string | undefined,
  ids: readonly string[],
) =>
  call(service, cartId, {
    method: "delete",
    changes: service.booking?.cartStanding,
    query: { contactIds: ids.map(requireId).join(",") },
  });
