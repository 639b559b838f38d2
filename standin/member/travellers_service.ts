import { randomUUID } from "node:crypto";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { callingMember } from "./members";

const placeOf = (all: readonly SavedTraveller[], id: string): number => {
  const place = all.findIndex((traveller) => traveller.id === id);
  return place < 0 ? fail(404, "404", "No such traveller") : place;
};

export const service = new Service();

const ADDRESS = "/api/rest/mobileservices/member/travellers";

service.gateway.get(ADDRESS, async (call) => ({ data: { items: (await callingMember(call)).travellers } }));

service.gateway.post(ADDRESS, async (call): Promise<SavedTraveller> => {
  const added = { ...call.body<SavedTraveller>(), id: randomUUID() };
  (await callingMember(call)).travellers.push(added);
  return added;
});

/** Changes a saved traveller. What the request leaves out stays as it is. */
service.gateway.put(`${ADDRESS}/:id`, async (call) => {
  const { travellers } = await callingMember(call);
  const id = call.param("id");
  const place = placeOf(travellers, id);
  const changed = { ...(travellers[place] as SavedTraveller), ...call.body<SavedTraveller>(), id };
  travellers[place] = changed;
  return changed;
});

service.gateway.delete(`${ADDRESS}/:id`, async (call) => {
  const { travellers } = await callingMember(call);
  travellers.splice(placeOf(travellers, call.param("id")), 1);
  return noContent();
});
