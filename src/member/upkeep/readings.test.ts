import { beforeEach, expect, test } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { loadLocalSettings } from "#/core/store/local_settings";
import { fetchMemberConsents, storedConsents } from "#/member/account/consents/consents_service";
import { fetchReferralInvite } from "#/member/account/invitations/referral_service";
import {
  fetchConnectedIssuers,
  fetchLoginSettings,
} from "#/member/account/settings/account_settings_service";
import {
  fetchMemberInterests,
  loadInterestCategories,
  storedInterests,
} from "#/member/profile/preferences/interests_service";
import {
  fetchTravelPreferences,
  loadTravelPreferenceCategories,
  storedPreferences,
} from "#/member/profile/preferences/travel_preferences_service";
import { SessionManager } from "#/member/session/session_manager";
import { readSavedTravellers } from "#/member/travellers/travellers_service";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";

beforeEach(async () => {
  await desk.reset();
  await loadLocalSettings();
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
});

const known = async () => [
  await storedPreferences.read(),
  storedInterests.read(),
  SessionManager.savedTravellers,
];

test.each<[string, string, () => Promise<unknown>, taken?: unknown[]]>([
  ["consents", "*/member/consents", fetchMemberConsents],
  ["invitations", "*/referral/invite", fetchReferralInvite],
  ["login settings", "*/login-settings", fetchLoginSettings],
  // Without any connected accounts, the answer is empty.
  ["connected accounts", "*/issuers", fetchConnectedIssuers, [{}, []]],
  ["interests", "*/mobile-app/member/interests", fetchMemberInterests],
  ["preferences", "*/mobileservices/member/travel-preferences", fetchTravelPreferences],
  ["travellers", "*/member/travellers", readSavedTravellers],
])(
  "after good data, an answer that says nothing changes nothing of the %s",
  async (_, path, read, taken = []) => {
    await read();
    const before = await known();
    expect(await silentAnswersTaken(path, () => read())).toEqual(taken);
    expect(await known()).toEqual(before);
  },
);

test.each([
  ["interests", loadInterestCategories],
  ["travel-preferences", loadTravelPreferenceCategories],
])("no list of choices is made of an answer that says nothing (%s)", async (name, read) => {
  expect(await silentAnswersTaken(`*/config/member/${name}`, read)).toEqual([]);
  expect(Object.keys(await read())).not.toEqual([]);
});

/** Answers without any of what is known, or with something that the next change would send back without it. */
const HALF_ANSWERS: readonly [string, string, () => Promise<unknown>, readonly object[]][] = [
  ["consents", "*/member/consents", fetchMemberConsents, [{}, [], { pelora: {}, partner: { sms: null } }]],
  ["invitations", "*/referral/invite", fetchReferralInvite, [{}, []]],
  ["login settings", "*/login-settings", fetchLoginSettings, [{}, []]],
  ["connected accounts", "*/issuers", fetchConnectedIssuers, [{}, []]],
  ["interests", "*/mobile-app/member/interests", fetchMemberInterests, [{}, ["music", {}]]],
  ["preferences", "*/mobileservices/member/travel-preferences", fetchTravelPreferences, [[]]],
  ["travellers", "*/member/travellers", readSavedTravellers, [[], { items: [{}, { firstName: 7 }] }]],
];

test.each(HALF_ANSWERS)("half an answer is no news of the %s", async (_, path, read, answers) => {
  await storedConsents.write({ data: await fetchMemberConsents() });
  await read();
  const before = await known();
  for (const data of answers) {
    await desk.arrange({ path, body: { data }, once: true });
    await expect(read(), JSON.stringify(data)).rejects.toMatchObject({ tag: "format" });
  }
  expect(await known()).toEqual(before);
});

const withoutPassports = () => ({
  items: SessionManager.savedTravellers.items?.map(({ passportNumber, ...each }) => each),
});

/** A service may leave out what is empty. So these answers are read, but take nothing from anybody. */
test.each<[string, string, () => Promise<unknown>, readonly (() => object)[]]>([
  [
    "consents",
    "*/member/consents",
    async () => storedConsents.write({ data: await fetchMemberConsents() }),
    [() => ({ pelora: { email: true } }), () => ({ partner: { sms: false }, pelora: { email: null } })],
  ],
  [
    "preferences",
    "*/mobileservices/member/travel-preferences",
    fetchTravelPreferences,
    [() => ({}), () => ({ preferredSeating: "W" })],
  ],
  ["travellers", "*/member/travellers", readSavedTravellers, [() => ({}), withoutPassports]],
])("what an answer leaves out of the %s stays as it is known", async (_, path, read, answers) => {
  await read();
  const all = async () => [await storedConsents.read(), ...(await known())];
  const before = await all();
  for (const data of answers) {
    await desk.arrange({ path, body: { data: data() }, once: true });
    await read();
    expect(await all()).toEqual(before);
  }
});

test("accounts are found in a list, too", async () => {
  await desk.arrange({ path: "*/issuers", body: [{ issuer: "google.com" }] });
  expect(await fetchConnectedIssuers()).toEqual([{ issuer: "google.com" }]);
});
