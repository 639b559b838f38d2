import type { MemberProfile } from "#/member/session/member_profile";
import { encrypt } from "../account/encrypted_ids";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { completenessOf } from "./completeness";
import { callingMember } from "./members";
import { pointsFields } from "./points";

export const service = new Service();

service.gateway.post("/VTX-Auth/membership", async (call): Promise<MemberProfile> => {
  const member = await callingMember(call);
  const { access_token } = call.body<{ access_token?: string }>();
  if (!bearerOf(call.browser, access_token, "member")) fail(401, "401", "The token in the body has expired");
  if (member.trouble === "profile fails") fail(503, "503", "The member service is being repaired");
  const { profile } = member;
  return { ...profile, profileCompleteness: completenessOf(profile), ...pointsFields(member) };
});

/** Changes a profile. What the request leaves out stays as it is; null is what a profile doesn't have. */
service.gateway.put("/VTX-Auth/membership", async (call) => {
  const profile = (await callingMember(call)).profile as Record<string, unknown>;
  for (const [name, value] of Object.entries(call.body<MemberProfile>())) {
    if (value === null) delete profile[name];
    else profile[name] = value;
  }
  return noContent();
});

service.gateway.post("/api/rest/booking-platform/mobile/AESencryption", (call) => {
  const { textToEncrypt = "" } = call.body<{ textToEncrypt?: string }>();
  return { encryptedText: encrypt(textToEncrypt) };
});
