import { orders } from "../booking/orders";
import type { Call } from "../core/call";
import { isByAirline } from "./arranged_status";
import type { Booking } from "./bookings";

/** How long people can return an insurance. */
const RETURNED_WITHIN = 14 * 86_400_000;

/** What people get back for an insurance that they return with the trip. Without one, or when it is too late, nothing. */
export function premiumsReturned(call: Call, { reference, bounds }: Booking): number | undefined {
  const { insurances = [], payments = [] } = call.memory(orders).get(reference) ?? {};
  const [bought] = payments;
  const isInTime = bought && bought.at > Date.now() - RETURNED_WITHIN;
  if (!insurances.length || !(isInTime || bounds.some((flights) => isByAirline(call, flights))))
    return undefined;
  return insurances.reduce((sum, { prices }) => sum + (prices?.totalPrice?.original?.amount ?? 0), 0);
}
