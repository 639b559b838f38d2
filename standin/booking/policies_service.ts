import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import { Service } from "../core/service";
import { baggagePoliciesOf } from "./baggage_policies";
import { cartOf } from "./carts";
import { fareConditionsOf, rawFareConditionsOf } from "./fare_conditions";
import { orderOf } from "./orders";
import { needsSession } from "./sessions";

export const service = new Service();

const buyers = { carts: cartOf, orders: orderOf };

for (const [kind, buyerOf] of Object.entries(buyers)) {
  const path = `/booking/${kind}/:id` as const;

  service.engine.get(`${path}/baggage-policies`, async (call): Promise<BaggagePolicyResponse> => {
    needsSession(call);
    return baggagePoliciesOf(await buyerOf(call, call.param("id")), call.language);
  });

  service.engine.get(`${path}/fare-conditions`, async (call): Promise<FareConditionsResponse> => {
    needsSession(call);
    return fareConditionsOf(await buyerOf(call, call.param("id")), call.language);
  });

  service.engine.get(`${path}/raw-fare-conditions`, async (call): Promise<RawFareConditionsResponse> => {
    needsSession(call);
    const listed = (name: string) => String(call.query[name] ?? "").split(",");
    const wanted = { categories: listed("categories"), travelerIds: listed("travelerIds") };
    return rawFareConditionsOf(await buyerOf(call, call.param("id")), wanted, call);
  });
}
