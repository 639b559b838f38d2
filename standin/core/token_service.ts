import { fail } from "./failure";
import { type MemberTokens, refreshMemberTokens } from "./member_tokens";
import { noContent, Service } from "./service";
import { tokenSwitches } from "./token_switches";
import { issueToken } from "./tokens";

export const service = new Service();

service.gateway.post("/VTX-NOAUTH/accessToken", (call): MemberTokens | Response => {
  const { memberRefresh } = call.memory(tokenSwitches);
  if (memberRefresh === "refused") fail(400, "400", "Refused, as switched at the desk");
  if (memberRefresh === "empty") return noContent();
  if (memberRefresh === "broken") return call.connection.breakOff();
  const { refreshToken, policyCode } = call.body<{ refreshToken?: string; policyCode?: string }>();
  return refreshMemberTokens(call.browser, refreshToken ?? "", policyCode ?? "");
});

// The token of the booking engine. The gateway puts the client's id and secret on this call: the app holds neither.
service.engine.post("/security/oauth2/token", (call) => {
  const { grant_type } = call.body<{ grant_type?: string }>();
  if (grant_type !== "client_credentials") fail(400, "unsupported_grant_type", "Wants client_credentials");
  const seconds = call.memory(tokenSwitches).clientTokenSeconds;
  return {
    access_token: issueToken(call.browser, { sub: "talvora-app", aud: "engine" }, seconds),
    expires_in: seconds,
  };
});
