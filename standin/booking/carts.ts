import type { CartContacts } from "#/booking/model/contacts";
import type { BookingTraveler } from "#/booking/model/traveler";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { type Offer, offerOfId } from "./fares";

export interface Cart {
  readonly id: string;
  travelers: readonly BookingTraveler[];
  offers: readonly Offer[];
  contacts?: CartContacts;
  /** Whether anybody has read the cart since its flights last changed. */
  isRead?: boolean;
}

export const carts = slot(() => new Map<string, Cart>());

export const cartOf = (call: Call, id: string): Cart =>
  call.memory(carts).get(id) ?? fail(404, "700100", "There is no such cart");

export function offersOf(ids: readonly string[]): Offer[] {
  return ids.map((id) => offerOfId(id) ?? fail(400, "700110", `Nobody sells ${id}`));
}

/** Everybody gets an id; infants are told whom they travel with. */
export function travelersOf(types: readonly (string | undefined)[]): BookingTraveler[] {
  const adults = types.flatMap((type, position) => (type === "ADT" ? [`TRV-${position + 1}`] : []));
  let infants = 0;
  return types.map((type, position) => ({
    passengerTypeCode: type,
    id: `TRV-${position + 1}`,
    ...(type === "INF" && { accompanyingTravelerId: adults[infants++] }),
  }));
}
