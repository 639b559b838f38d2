import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { latestAnswer } from "#/booking/engine/latest_answer";
import { fetchCartBaggagePolicies, fetchOrderBaggagePolicies } from "#/booking/engine/policy_calls";
import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import { isOrder, type ShownBooking } from "./shown_booking";

/** Loads what everybody may take along. It is asked for once for a cart or an order; the booking keeps the answer. */
export function loadBaggagePolicies(
  booking: BookingStateDataProvider,
  shown: ShownBooking,
  signal?: AbortSignal,
): Promise<BaggagePolicyResponse> {
  const service = getBookingApiService(() => booking);
  return isOrder(shown)
    ? latestAnswer(booking.orderBaggagePolicies, shown.orderKey.orderId ?? "", async () =>
        withAllowances(await fetchOrderBaggagePolicies(service, shown.orderKey, signal)),
      )
    : latestAnswer(booking.cartBaggagePolicies, shown.cartKey, async () =>
        withAllowances(await fetchCartBaggagePolicies(service, shown.cartId, signal)),
      );
}

/**
 * Refuses an answer without any allowance, since everybody may take something along. It isn't kept, so that people can try
 * again.
 */
function withAllowances(answer: BaggagePolicyResponse): BaggagePolicyResponse {
  const { freeCarryOnAllowance, freeCheckedBaggageAllowance } = answer.data;
  if (!freeCarryOnAllowance.length && !freeCheckedBaggageAllowance.length)
    throw new Error("There are no allowances");
  return answer;
}
