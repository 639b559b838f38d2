import { ownDetailsOf } from "#/member/session/member_profile";
import { consents } from "../account/account_service";
import { DESK } from "../core/addresses";
import { Service } from "../core/service";
import { nominations } from "../loyalty/nominations";
import { poolOf } from "../loyalty/points_pools";
import { memberOf } from "./members";
import { interests, preferences } from "./preferences_service";

/** What the airline holds of a member and members can change, fact by fact: "profile.homCity" is "Brighton". What is empty isn't in it. */
export type MemberTruth = Readonly<Record<string, string>>;

export const service = new Service();

service.get(`${DESK}/truth/members/:member`, ({ env: { browser }, req, json }) => {
  const { id, profile, travellers } = memberOf(browser, req.param("member"));
  const number = profile.USER_ID ?? "";
  const nominees = browser
    .memory(nominations)
    .filter(({ by, status }) => by === number && status !== "closed");
  const { contributors = [] } = poolOf(browser, number) ?? {};
  const held = {
    profile: ownDetailsOf(profile),
    travellers: byName(travellers.map((one) => [one.firstName ?? "", one])),
    interests: Object.fromEntries((browser.memory(interests).get(id) ?? []).map((name) => [name, true])),
    preferences: browser.memory(preferences).get(id),
    consents: browser.memory(consents).get(id),
    nominees: byName(nominees.map(({ whom, status }) => [whom, status])),
    pool: byName(contributors.map((one) => [one.id, `${one.relationship} ${one.percentage}`])),
  };
  return json(Object.fromEntries(factsIn(held)) satisfies MemberTruth);
});

/** Whoever is there twice has two names, such as "Daniel" and "Daniel (2)". */
function byName(all: readonly (readonly [name: string, held: unknown])[]): Readonly<Record<string, unknown>> {
  const names = all.map(([name]) => name);
  const countOf = (place: number) => names.slice(0, place + 1).filter((name) => name === names[place]).length;
  return Object.fromEntries(
    all.map(([name, held], place) => [countOf(place) > 1 ? `${name} (${countOf(place)})` : name, held]),
  );
}

function factsIn(value: unknown, name = ""): [name: string, fact: string][] {
  if (value === null || value === undefined || value === "" || value === false) return [];
  if (typeof value !== "object") return [[name, String(value)]];
  return Object.entries(value).flatMap(([key, part]) => factsIn(part, name ? `${name}.${key}` : key));
}
