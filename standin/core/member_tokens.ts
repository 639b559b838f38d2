import { randomUUID } from "node:crypto";
import type { AuthToken } from "#/core/http/auth_token";
import { type Browser, slot } from "./browsers";
import { fail } from "./failure";
import { tokenSwitches } from "./token_switches";
import { issueToken } from "./tokens";

/** A member's tokens: the app's own record, with nothing left out. */
export type MemberTokens = { readonly [Key in keyof AuthToken]-?: string };

interface Session {
  readonly member: string;
  readonly policyCode: string;
}

/** Refresh tokens that haven't been used yet. */
const sessions = slot(() => new Map<string, Session>());

/** Signs a member in. */
export function issueMemberTokens(
  browser: Browser,
  { member, policyCode }: Session,
  seconds = browser.memory(tokenSwitches).memberTokenSeconds,
): MemberTokens {
  const refreshToken = randomUUID();
  browser.memory(sessions).set(refreshToken, { member, policyCode });
  return {
    access_token: issueToken(browser, { sub: member, aud: "member" }, seconds),
    refresh_token: refreshToken,
    policyCode,
  };
}

/** Gives new tokens for a refresh token. Each works once; whoever uses it again is refused. */
export function refreshMemberTokens(
  browser: Browser,
  refreshToken: string,
  policyCode: string,
): MemberTokens {
  const open = browser.memory(sessions);
  const session = open.get(refreshToken);
  if (session?.policyCode !== policyCode) fail(400, "400", "The refresh token is unknown or was used before");
  open.delete(refreshToken);
  return issueMemberTokens(browser, session);
}
