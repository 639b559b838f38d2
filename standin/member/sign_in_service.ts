import { randomUUID } from "node:crypto";
import { issueMemberTokens, type MemberTokens } from "../core/member_tokens";
import { Service } from "../core/service";
import { memberById } from "./caller";
import { members } from "./members";

const TWO_MINUTES = 120;

export const service = new Service();

service.gateway.get("/VTX-NOAUTH/members", () => ({
  members: members.map(({ id, note, profile }) => ({
    id,
    note,
    name: `${profile.firstName} ${profile.lastName}`,
  })),
}));

service.gateway.post("/VTX-NOAUTH/sign-in", (call): MemberTokens => {
  const { id, trouble } = memberById(call.body<{ member?: string }>().member ?? "");
  const endsSoon = trouble === "tokens end soon" || trouble === "renewal refused";
  const tokens = issueMemberTokens(
    call.browser,
    { member: id, policyCode: "B2C_1A_SIGNIN" },
    endsSoon ? TWO_MINUTES : undefined,
  );
  return trouble === "renewal refused" ? { ...tokens, refresh_token: randomUUID() } : tokens;
});
