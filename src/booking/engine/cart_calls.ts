import { CartResponse, CreateCartResponse } from "#/booking/model/cart";
import { fillPath } from "#/core/addresses";
import { requireId } from "#/core/http/require_id";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";

// Calls that change something take no signal: they run to their end, so that nothing the engine has made is forgotten.

export async function fetchBookingCart(
  service: BookingApiService,
  cartId: string,
  signal?: AbortSignal,
): Promise<CartResponse> {
  const answer = await service.call(fillPath(EngineAddresses.cart, cartId), {
    decoder: CartResponse,
    reads: service.booking?.cartStanding,
    signal,
  });
  return answer.body;
}

/** Makes a cart of the chosen flights and answers with its id. */
export async function createBookingCart(
  service: BookingApiService,
  airBoundIds: readonly string[],
): Promise<string> {
  const answer = await service.call(EngineAddresses.carts, {
    method: "post",
    changes: undefined,
    body: { airBoundIds },
    decoder: CreateCartResponse,
  });
  const cartId = answer.body.data.cartId;
  if (!cartId) throw new Error("Failed to create cart ID");
  return cartId;
}

/** Puts other flights into a cart. */
export async function updateBookingCartAirBounds(
  service: BookingApiService,
  cartId: string,
  airBoundIds: readonly string[],
): Promise<void> {
  await service.call(fillPath(EngineAddresses.cart, requireId(cartId)), {
    method: "patch",
    changes: service.booking?.cartStanding,
    body: { airBoundIds },
  });
}

export async function deleteBookingCartAirOffer(
  service: BookingApiService,
  cartId: string,
  airOfferId: string,
): Promise<void> {
  const address = fillPath(EngineAddresses.cartAirOffer, requireId(cartId), requireId(airOfferId));
  await service.call(address, { method: "delete", changes: service.booking?.cartStanding });
}
