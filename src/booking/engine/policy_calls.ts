import type * as v from "valibot";
import { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import { fillPath, type Query } from "#/core/addresses";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";
import type { OrderKey } from "./order_extras_calls";
import { readCall } from "./read_call";

// What the fares of a cart or an order include, and what a change of mind costs.

const cartRead =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>) =>
  (service: BookingApiService, cartId: string, signal?: AbortSignal, query: Query = {}) =>
    readCall(fillPath(address, cartId), decoder, { query })(service, signal);

const orderRead =
  <Answer>(address: string, decoder: v.GenericSchema<unknown, Answer>) =>
  (
    service: BookingApiService,
    { orderId = "", lastName = "" }: OrderKey,
    signal?: AbortSignal,
    query: Query = {},
  ) =>
    readCall(fillPath(address, orderId), decoder, { query: { ...query, lastName } })(service, signal);

export const fetchCartBaggagePolicies = cartRead(EngineAddresses.cartBaggagePolicies, BaggagePolicyResponse);
export const fetchOrderBaggagePolicies = orderRead(
  EngineAddresses.orderBaggagePolicies,
  BaggagePolicyResponse,
);

export const fetchCartFareConditions = cartRead(EngineAddresses.cartFareConditions, FareConditionsResponse);
export const fetchOrderFareConditions = orderRead(
  EngineAddresses.orderFareConditions,
  FareConditionsResponse,
);

/** Which of the airline's own texts are wanted. */
export interface RawConditionsChoice {
  readonly categories: readonly string[];
  readonly travelerIds: readonly string[];
}

const choiceQuery = ({ categories, travelerIds }: RawConditionsChoice): Query => ({
  travelerIds: travelerIds.join(","),
  categories: categories.join(","),
});

const readCartRaw = cartRead(EngineAddresses.cartRawFareConditions, RawFareConditionsResponse);
const readOrderRaw = orderRead(EngineAddresses.orderRawFareConditions, RawFareConditionsResponse);

export const fetchCartRawFareConditions = (
  service: BookingApiService,
  cartId: string,
  choice: RawConditionsChoice,
  signal?: AbortSignal,
): Promise<RawFareConditionsResponse> => readCartRaw(service, cartId, signal, choiceQuery(choice));

export const fetchOrderRawFareConditions = (
  service: BookingApiService,
  order: OrderKey,
  choice: RawConditionsChoice,
  signal?: AbortSignal,
): Promise<RawFareConditionsResponse> => readOrderRaw(service, order, signal, choiceQuery(choice));
