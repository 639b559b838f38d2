import { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import { EngineAddresses } from "./engine_addresses";
import { readById, readOrder } from "./read_call";

// What the fares of a cart or an order include, and what a change of mind costs.

export const fetchCartBaggagePolicies = readById(EngineAddresses.cartBaggagePolicies, BaggagePolicyResponse);
export const fetchOrderBaggagePolicies = readOrder(
  EngineAddresses.orderBaggagePolicies,
  BaggagePolicyResponse,
);

export const fetchCartFareConditions = readById(EngineAddresses.cartFareConditions, FareConditionsResponse);
export const fetchOrderFareConditions = readOrder(
  EngineAddresses.orderFareConditions,
  FareConditionsResponse,
);

// The airline's own texts, of the "categories" and for the "travelerIds" of the query, each joined by commas.
export const fetchCartRawFareConditions = readById(
  EngineAddresses.cartRawFareConditions,
  RawFareConditionsResponse,
);
export const fetchOrderRawFareConditions = readOrder(
  EngineAddresses.orderRawFareConditions,
  RawFareConditionsResponse,
);
