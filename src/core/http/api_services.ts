import { appNavigator } from "#/toolkit/navigator";
import { buildApiHeaders } from "./api_headers";
import type { AuthToken } from "./auth_token";
import { BaseService, type ServiceOptions } from "./base_service";
import { buildChannelHeaders } from "./channel_headers";
import { clientTokens } from "./client_tokens";
import { forceMemberLogout } from "./forced_logout";
import { memberTokens } from "./member_tokens";
import { requestLog } from "./request_log";

/** What the calls to each family of services have in common. */
const families = {
  /** The services for the member, points and vouchers. */
  member: { commonHeaders: buildApiHeaders, tokens: memberTokens },
  /** The services that need nobody signed in. */
  mobile: { commonHeaders: buildApiHeaders },
  checkIn: { commonHeaders: buildChannelHeaders, tokens: clientTokens },
} satisfies Record<string, ServiceOptions>;

interface ClientOptions extends Pick<ServiceOptions, "timeout" | "mockEnabled"> {
  /** Which part of the page asks. */
  readonly page?: string;
}

/** A client for one page: its requests name the page that they come from. */
export function createServiceClient(
  family: keyof typeof families,
  { page = "", ...options }: ClientOptions = {},
): BaseService {
  const pageLocation = `${appNavigator.currentRouteName}/${page}`;
  return new BaseService({ ...families[family], ...options, defaultHeaders: { pageLocation } });
}

/** Makes the services ready: with the tokens given, or with those of the last run. */
export async function registerApiServices({
  verbose,
  auth,
}: {
  verbose?: boolean;
  auth?: AuthToken;
} = {}): Promise<void> {
  if (verbose !== undefined) requestLog.verbose = verbose;
  memberTokens.onForcedLogout = forceMemberLogout;
  await (auth ? memberTokens.signIn(auth) : memberTokens.restore());
}
