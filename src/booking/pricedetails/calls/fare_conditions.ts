import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { latestAnswer } from "#/booking/engine/latest_answer";
import {
  fetchCartFareConditions,
  fetchCartRawFareConditions,
  fetchOrderFareConditions,
  fetchOrderRawFareConditions,
} from "#/booking/engine/policy_calls";
import type { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import type { BookingTraveler } from "#/booking/model/traveler";
import { distinctFareConditionCategories } from "#/booking/pricedetails/rules/condition_groups";
import { isOrder, type ShownBooking } from "./shown_booking";

/** Loads what a change or a refund costs, and what else holds for the fares. The booking keeps the answer. */
export function getFareConditions(
  booking: BookingStateDataProvider,
  shown: ShownBooking,
  signal?: AbortSignal,
): Promise<FareConditionsResponse> {
  const service = getBookingApiService(() => booking);
  return isOrder(shown)
    ? latestAnswer(booking.orderFareConditions, shown.orderKey.orderId ?? "", async () =>
        withCategories(await fetchOrderFareConditions(service, shown.orderKey, signal)),
      )
    : latestAnswer(booking.cartFareConditions, shown.cartKey, async () =>
        withCategories(await fetchCartFareConditions(service, shown.cartId, signal)),
      );
}

/** Loads the airline's own texts of some categories, kept beside those of others. */
export function getRawFareConditions(
  booking: BookingStateDataProvider,
  shown: ShownBooking,
  categories: readonly string[],
  signal?: AbortSignal,
): Promise<RawFareConditionsResponse> {
  const service = getBookingApiService(() => booking);
  const name = categories.join(",");
  const choice = { travelerIds: representativeTravelerIds(shown.travelers).join(","), categories: name };
  return isOrder(shown)
    ? latestAnswer(answersFor(booking.orderRawFareConditions, shown.orderKey.orderId), name, () =>
        fetchOrderRawFareConditions(service, shown.orderKey, signal, choice),
      )
    : latestAnswer(answersFor(booking.cartRawFareConditions, shown.cartKey), name, () =>
        fetchCartRawFareConditions(service, shown.cartId, signal, choice),
      );
}

/** Refuses an answer without any conditions. It isn't kept, so that people can try again. */
function withCategories(answer: FareConditionsResponse): FareConditionsResponse {
  if (!distinctFareConditionCategories(answer.data.items).length)
    throw new Error("There are no fare conditions");
  return answer;
}

/** The ids of one traveller of each type. The rules are the same for all travellers of a type, so one will do. */
const representativeTravelerIds = (travelers: readonly BookingTraveler[]): string[] => {
  const ids = new Map<string, string>();
  for (const { passengerTypeCode = "", id = "" } of travelers) {
    if (!ids.has(passengerTypeCode)) ids.set(passengerTypeCode, id);
  }
  return [...ids.values()];
};

type RawAnswers = ReadonlyMap<string, RawFareConditionsResponse>;

/** The answers under one key, by their categories. Those under another key go when a new one comes. */
function answersFor(cache: Pick<Map<string, RawAnswers>, "get" | "has" | "set" | "clear">, key = "") {
  return {
    get: (name: string) => (key ? cache.get(key)?.get(name) : undefined),
    clear: () => {
      if (!cache.has(key)) cache.clear();
    },
    set: (name: string, answer: RawFareConditionsResponse) =>
      key && cache.set(key, new Map(cache.get(key)).set(name, answer)),
  };
}
