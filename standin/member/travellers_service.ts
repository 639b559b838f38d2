import { randomUUID } from "node:crypto";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { callingMember } from "./caller";
import { isoDate, yearsFromToday } from "./dates";

const people = [
  ["MR", "Daniel", 43],
  ["MISS", "Freya", 9],
  ["MASTER", "Arlo", 6],
  ["MRS", "Margaret", 71],
  ["MS", "Priya", 38],
  ["MR", "Bartholomew Alexander", 35],
  ["MS", "Zoë", 29],
  ["MR", "Ian", 52],
] as const;

/** The travellers of each member who has asked for them. */
const travellers = slot(() => new Map<string, SavedTraveller[]>());

async function travellersOf(call: Call): Promise<SavedTraveller[]> {
  const { id, travellers: count, profile } = await callingMember(call);
  const all = call.memory(travellers);
  const own =
    all.get(id) ??
    people.slice(0, count).map(
      ([title, firstName, age], place): SavedTraveller => ({
        title,
        firstName,
        lastName: profile.lastName ?? "",
        dateOfBirth: isoDate(yearsFromToday(-age, { month: place + 2, day: 11 })),
        id: `${id}-${place + 1}`,
        frequentFlyerAirlineCode: place === 0 ? "ZQ" : "",
        nationality: "GB",
        passportIssuingCountry: "GB",
        passportNumber: `5330${place}8812`,
        frequentFlyerNumber: place === 0 ? "800214990" : "",
        passportExpiry: isoDate(yearsFromToday(4, { month: 6, day: 30 })),
      }),
    );
  all.set(id, own);
  return own;
}

const placeOf = (all: readonly SavedTraveller[], id: string): number => {
  const place = all.findIndex((traveller) => traveller.id === id);
  return place < 0 ? fail(404, "404", "No such traveller") : place;
};

export const service = new Service();

const ADDRESS = "/api/rest/mobileservices/member/travellers";

service.gateway.get(ADDRESS, async (call) => ({ data: { items: await travellersOf(call) } }));

service.gateway.post(ADDRESS, async (call): Promise<SavedTraveller> => {
  const added = { ...call.body<SavedTraveller>(), id: randomUUID() };
  (await travellersOf(call)).push(added);
  return added;
});

service.gateway.put(`${ADDRESS}/:id`, async (call) => {
  const all = await travellersOf(call);
  const id = call.param("id");
  const changed = { ...call.body<SavedTraveller>(), id };
  all[placeOf(all, id)] = changed;
  return changed;
});

service.gateway.delete(`${ADDRESS}/:id`, async (call) => {
  const all = await travellersOf(call);
  all.splice(placeOf(all, call.param("id")), 1);
  return noContent();
});
