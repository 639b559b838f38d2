import * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { lacksItems } from "#/core/records";
import { PROFILE_RECORD } from "#/member/session/known_details";
import { MemberProfile } from "#/member/session/member_profile";
import { MEMBERSHIP_ADDRESS, profileStanding } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { SessionManager } from "#/member/session/session_manager";

/**
 * Sends the whole profile, apart from the co-branded cards, and from points of which some couldn't be read. The session has the
 * changes at once, since the next reading may fail. Answers nothing when the member has left meanwhile.
 */
export async function updateMembership(
  service: BaseService,
  profile: MemberProfile,
): Promise<true | undefined> {
  const { peloraExpiryPoints: expiry } = profile;
  const peloraExpiryPoints = lacksItems(expiry) ? undefined : expiry;
  const body = v.parse(MemberProfile, { ...profile, cobrandCards: undefined, peloraExpiryPoints });
  const isDone = await askForSession(async () => {
    await service.call(MEMBERSHIP_ADDRESS, {
      method: "put",
      replaces: SessionManager.profile,
      remembered: PROFILE_RECORD,
      changes: profileStanding,
      body,
      ...unlessPutOff,
    });
    return true as const;
  });
  // The airline has the change, whether the phone can store it or not.
  if (isDone) await SessionManager.saveMemberProfile(profile).catch(reportFailure);
  return isDone;
}
