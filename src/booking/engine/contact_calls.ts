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
async function change(
  service: BookingApiService,
  cartId: string | undefined,
  call: Pick<CallOptions<Answer>, "body" | "query"> & { readonly method: "post" | "patch" | "delete" },
): Promise<CartContacts | undefined> {
  const address = fillPath(EngineAddresses.cartContacts, requireId(cartId));
  const changes = service.booking?.cartStanding;
  const decoder = BookingContactsResponse;
  return (await service.call<Answer>(address, { ...call, changes, decoder, emptyResult: undefined })).body
    ?.data;
}

const sending =
  (method: "post" | "patch") =>
  (service: BookingApiService, cartId: string | undefined, body: CartContacts) =>
    change(service, cartId, { method, body });

/** Adds contacts that the cart doesn't have yet. */
export const createBookingContacts = sending("post");

/** Changes contacts that the cart knows by their ids. */
export const updateBookingContacts = sending("patch");

export const deleteBookingContacts = (
  service: BookingApiService,
  cartId: string | undefined,
  ids: readonly string[],
) => change(service, cartId, { method: "delete", query: { contactIds: ids.map(requireId).join(",") } });
