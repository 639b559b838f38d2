import * as v from "valibot";
import { isApiErrorMap } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import type { AuthToken } from "#/core/http/auth_token";
import type { BaseService } from "#/core/http/base_service";
import { memberTokens } from "#/core/http/member_tokens";
import { Standing } from "#/core/http/standing";
import { settings } from "#/core/settings";
import { MemberProfile } from "./member_profile";
import { membershipNumber } from "./profile_readers";

/**
 * A profile that is somebody's. "The service is busy" can come as a success, too, and mustn't replace what the
 * phone knows of the member.
 */
const SomebodysProfile = v.pipe(
  MemberProfile,
  v.check((profile) => Boolean(membershipNumber(profile) || profile.lastName || profile.USER_ID)),
);

export const MEMBERSHIP_ADDRESS = `${settings.hosts.gateway}/VTX-Auth/membership`;

/** What members have entered about themselves. */
export const profileStanding = new Standing("member", "profile", { lasts: true });

/** A client for the member services. Its requests name the page that they come from, and the part of it given. */
export const getPeloraRemoteDataSource = (page = ""): BaseService => createServiceClient("member", { page });

/** The signed-in member's profile. */
export async function fetchMembership(service: BaseService, signal?: AbortSignal): Promise<MemberProfile> {
  const { auth } = memberTokens;
  try {
    return await askForMembership(service, auth, signal);
  } catch (error) {
    // This call has the token in its body, too, and is repeated with the old one there after a renewal.
    const isRenewed = memberTokens.auth && memberTokens.auth !== auth;
    if (!isRenewed || !isApiErrorMap(error) || error.tag !== "unauthorised") throw error;
    return askForMembership(service, memberTokens.auth, signal);
  }
}

/** The profile of somebody who has proved who they are. There is no session yet, and without a profile there won't be. */
export const fetchProfileToSignIn = (auth: AuthToken): Promise<MemberProfile> =>
  askForMembership(createServiceClient("mobile", { page: "adb2c" }), auth);

async function askForMembership(
  service: BaseService,
  { access_token = "", policyCode }: AuthToken = {},
  signal?: AbortSignal,
): Promise<MemberProfile> {
  const authorization = `Bearer ${access_token}`;
  const answer = await service.call(MEMBERSHIP_ADDRESS, {
    method: "post",
    changes: undefined,
    headers: { Authorization: authorization },
    body: { access_token: authorization, policyCode },
    decoder: SomebodysProfile,
    reads: profileStanding,
    signal,
  });
  return answer.body;
}
