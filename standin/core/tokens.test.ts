import { beforeEach, expect, test } from "vitest";
import { CLIENT_ECHO, ENGINE, GATEWAY, MEMBER_ECHO } from "./addresses";
import { desk } from "./desk_client";
import type { MemberTokens } from "./member_tokens";

beforeEach(() => desk.reset());

const refresh = ({ refresh_token, policyCode }: MemberTokens) =>
  fetch(`${GATEWAY}/VTX-NOAUTH/accessToken`, {
    method: "POST",
    body: JSON.stringify({ refreshToken: refresh_token, policyCode }),
  });

const asMember = async ({ access_token }: MemberTokens) =>
  (await fetch(GATEWAY + MEMBER_ECHO, { headers: { Authorization: `Bearer ${access_token}` } })).status;

const claimsOf = (token: string) => {
  const [, payload = "", signature] = token.split(".");
  expect(signature).toBeTruthy();
  return JSON.parse(atob(payload.replaceAll("-", "+").replaceAll("_", "/")));
};

test("an expired member token is refused, and its refresh token brings a valid one, once", async () => {
  const expired = await desk.memberTokens({ member: "anna", seconds: 0 });
  expect(await asMember(expired)).toBe(401);
  const answer = await refresh(expired);
  const fresh = (await answer.json()) as MemberTokens;
  expect(claimsOf(fresh.access_token)).toMatchObject({ sub: "anna", exp: expect.any(Number) });
  expect(await asMember(fresh)).toBe(200);

  const again = await refresh(expired);
  expect(again.status).toBe(400);
  expect(again.headers.get("correlation-id")).toBeTruthy();
  expect(await again.json()).toMatchObject({ errors: [{ code: "400" }] });
  expect((await refresh(fresh)).status).toBe(200);
});

test("a member token that somebody changed opens nothing", async () => {
  const tokens = await desk.memberTokens();
  const [header, , signature] = tokens.access_token.split(".");
  const payload = btoa(JSON.stringify({ ...claimsOf(tokens.access_token), sub: "other" })).replace(/=+$/, "");
  expect(await asMember({ ...tokens, access_token: [header, payload, signature].join(".") })).toBe(401);
});

test.each([
  ["refused", 400],
  ["empty", 204],
  ["broken", "TypeError"],
])("switched to %s, a refresh brings no tokens", async (memberRefresh, expected) => {
  const tokens = await desk.memberTokens();
  await desk.switch({ memberRefresh });
  expect(
    await refresh(tokens).then(
      (answer) => answer.status,
      (error: Error) => error.name,
    ),
  ).toBe(expected);
  await desk.switch({ memberRefresh: "works", memberTokenSeconds: 0 });
  const next = (await (await refresh(tokens)).json()) as MemberTokens;
  expect(await asMember(next)).toBe(401);
});

test("the booking engine wants its own token, which the app gets without any credentials", async () => {
  const asClient = async (token: string) =>
    (await fetch(ENGINE + CLIENT_ECHO, { headers: { "Api-Token": `Bearer ${token}` } })).status;
  const answer = await fetch(`${ENGINE}/security/oauth2/token`, {
    method: "POST",
    body: new URLSearchParams({ grant_type: "client_credentials" }),
  });
  const { access_token, expires_in } = (await answer.json()) as { access_token: string; expires_in: number };
  expect(expires_in).toBe(1800);
  expect(await asClient(access_token)).toBe(200);
  expect(await asClient((await desk.memberTokens()).access_token)).toBe(401);
});
