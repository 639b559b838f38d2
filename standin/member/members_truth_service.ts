import { ownDetailsOf } from "#/member/session/member_profile";
import { consents } from "../account/account_service";
import { DESK } from "../core/addresses";
import { Service } from "../core/service";
import { nominations } from "../loyalty/nominations";
import { memberOf } from "./members";
import { interests, preferences } from "./preferences_service";

/** What the airline holds of a member and members can change, fact by fact: "profile.homCity" is "Brighton". What is empty isn't in it. */
export type MemberTruth = Readonly<Record<string, string>>;

export const service = new Service();

service.get(`${DESK}/truth/members/:member`, ({ env: { browser }, req, json }) => {
  const { id, profile, travellers } = memberOf(browser, req.param("member"));
  const named = browser.memory(nominations).filter(({ by }) => by === profile.USER_ID);
  const held = {
    profile: ownDetailsOf(profile),
    travellers: Object.fromEntries(travellers.map((one) => [one.id, one])),
    interests: Object.fromEntries((browser.memory(interests).get(id) ?? []).map((name) => [name, true])),
    preferences: browser.memory(preferences).get(id),
    consents: browser.memory(consents).get(id),
    nominees: Object.fromEntries(named.map(({ whom, status }) => [whom, status])),
  };
  return json(Object.fromEntries(factsIn(held)) satisfies MemberTruth);
});

function factsIn(value: unknown, name = ""): [name: string, fact: string][] {
  if (value === null || value === undefined || value === "" || value === false) return [];
  if (typeof value !== "object") return [[name, String(value)]];
  return Object.entries(value).flatMap(([key, part]) => factsIn(part, name ? `${name}.${key}` : key));
}
