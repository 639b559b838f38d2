import { slot } from "../core/browsers";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { callingMember } from "./members";
import { interestCategories, travelPreferenceOptions } from "./preference_lists";

interface TravelPreferences {
  readonly preferredSeating: string | null;
  readonly dietaryRequirement: string | null;
}

/** The interests of members, by the members' ids. Whoever isn't in here has never chosen. */
export const interests = slot(() => new Map([["gold", ["member_interest_food", "member_interest_music"]]]));

export const preferences = slot(
  () =>
    new Map<string, TravelPreferences>([
      ["gold", { preferredSeating: "W", dietaryRequirement: "VGML" }],
      // A meal that isn't offered any more.
      ["silver", { preferredSeating: "A", dietaryRequirement: "RAW9" }],
    ]),
);

export const service = new Service();

service.gateway.get("/api/zq/mobile-app/config/member/interests", () => ({ categories: interestCategories }));

service.gateway.get("/api/zq/mobile-app/config/member/travel-preferences", () => travelPreferenceOptions);

const INTERESTS = "/api/zq/mobile-app/member/interests";

service.gateway.get(INTERESTS, async (call) => ({
  data: call.memory(interests).get((await callingMember(call)).id) ?? [],
}));

service.gateway.put(INTERESTS, async (call) => {
  const { data } = call.body<{ data?: string[] }>();
  if (!Array.isArray(data)) fail(400, "DATA", "The interests are missing");
  call.memory(interests).set((await callingMember(call)).id, data);
  return noContent();
});

const PREFERENCES = "/api/rest/mobileservices/member/travel-preferences";

service.gateway.get(PREFERENCES, async (call) => {
  const data = call.memory(preferences).get((await callingMember(call)).id);
  return data ? { data } : { data: { preferredSeating: null, dietaryRequirement: null } };
});

/** Changes the preferences. What the request leaves out stays as it is. */
service.gateway.put(PREFERENCES, async (call) => {
  const { id } = await callingMember(call);
  const all = call.memory(preferences);
  const before = all.get(id) ?? { preferredSeating: null, dietaryRequirement: null };
  all.set(id, { ...before, ...call.body<Partial<TravelPreferences>>() });
  return noContent();
});
