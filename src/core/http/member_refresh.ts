import { settings } from "#/core/settings";
import { buildApiHeaders } from "./api_headers";
import { AuthToken } from "./auth_token";
import { BaseService } from "./base_service";

export const REFRESH_ADDRESS = `${settings.hosts.gateway}/VTX-NOAUTH/accessToken`;

/** Asks for new tokens for a member. The service takes each refresh token once. */
export async function refreshMemberAccessToken(refreshToken: string, policyCode: string): Promise<AuthToken> {
  const service = new BaseService({ commonHeaders: buildApiHeaders });
  const answer = await service.call(REFRESH_ADDRESS, {
    method: "post",
    changes: undefined,
    body: { refreshToken, policyCode },
    decoder: AuthToken,
  });
  return answer.body;
}
