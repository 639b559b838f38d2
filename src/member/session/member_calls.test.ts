import { beforeEach, expect, test } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { completeLogin } from "./complete_login";
import { fetchTokens } from "./custom_tab/token_requests";
import { encryptTextViaApi } from "./encrypted_member_id";
import { fetchMembership, fetchProfileToSignIn, getPeloraRemoteDataSource } from "./member_services";
import { fetchPointsActivities, getUserTransactions } from "./points_activities";
import { getQuilloStatus } from "./quillo_status";
import { SessionManager } from "./session_manager";

beforeEach(async () => memberTokens.signIn(await desk.memberTokens({ member: "gold" })));

const service = getPeloraRemoteDataSource();
const ACTIVITIES = "*/points/activities";

test.each<[string, string, () => Promise<unknown>]>([
  ["a profile", "/VTX-Auth/membership", () => fetchMembership(service)],
  ["a profile to sign in with", "/VTX-Auth/membership", () => fetchProfileToSignIn(memberTokens.auth ?? {})],
  ["the latest activities", ACTIVITIES, () => getUserTransactions(service, "pelora")],
  [
    "a page of activities",
    ACTIVITIES,
    () => fetchPointsActivities(service, { pointsType: "elite", limit: 5 }),
  ],
  ["flight passes", "*/travelpass/status", () => getQuilloStatus(service)],
  ["an encrypted text", "*/AESencryption", () => encryptTextViaApi(service, "me")],
  ["tokens for a code", "*/token", () => fetchTokens("code", "verifier")],
  ["new tokens", "*/accessToken", () => memberTokens.refresh()],
])("silence isn't taken for %s", async (_, path, ask) => {
  expect(await silentAnswersTaken(path, ask)).toEqual([]);
});

test("what can't be read of a profile's lists costs only itself, and all of the activities is no empty list", async () => {
  const cards = { cobrandCards: [{ coBrand: "A" }, { coBrand: 7 }], peloraExpiryPoints: [7] };
  await desk.arrange({ path: "/VTX-Auth/membership", body: { lastName: "Ashworth", ...cards } });
  expect(await completeLogin(await desk.memberTokens({ member: "gold" }))).toEqual({ status: "close" });
  expect(SessionManager.profile).toMatchObject({ cobrandCards: [{ coBrand: "A" }], peloraExpiryPoints: [] });
  await desk.arrange({ path: ACTIVITIES, body: { data: { items: [{ title: 7 }] } } });
  await expect(getUserTransactions(service, "pelora")).rejects.toMatchObject({ tag: "format" });
});
