import { CartContacts } from "#/booking/model/contacts";
import { bookingAnswer } from "#/booking/model/dictionaries";
import { fillPath } from "#/core/addresses";
import { type AnswerBody, AnswerFailure } from "#/core/http/answer_reading";
import type { CallOptions } from "#/core/http/base_service";
import { decode } from "#/core/http/decoding";
import { requireId } from "#/core/http/require_id";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";

// Like all calls that change something, these run to their end. Contacts that a request doesn't name stay as they are.

interface Answer {
  /** All contacts of the cart. Some successes don't tell. */
  readonly data?: CartContacts | undefined;
}

const BookingContactsResponse = bookingAnswer(CartContacts);

/** A refusal may come with the status of a success. */
function decoder(body: AnswerBody): Answer {
  const { data, errors } = decode(body, BookingContactsResponse);
  const [error] = errors;
  if (!error || data) return { data };
  throw new AnswerFailure({ tag: "error_response", code: `${error.code ?? ""}`, message: error.message });
}

async function call(
  service: BookingApiService,
  cartId: string | undefined,
  options: CallOptions<Answer>,
): Promise<CartContacts | undefined> {
  const address = fillPath(EngineAddresses.cartContacts, requireId(cartId));
  return (await service.call(address, { ...options, decoder, emptyResult: {} })).body.data;
}

/** For contacts that the cart doesn't have yet. */
export const createBookingContacts = (
  service: BookingApiService,
  cartId: string | undefined,
  body: CartContacts,
) => call(service, cartId, { method: "post", changes: service.booking?.cartStanding, body });

/** For contacts that the cart knows by their ids. */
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
