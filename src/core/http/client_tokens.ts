import * as v from "valibot";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { secureEntry } from "#/core/store/secure_entry";
import { buildApiErrorMap } from "./api_error";
import { BaseService, type ServiceTokens } from "./base_service";
import { buildChannelHeaders } from "./channel_headers";
import { FORM_FIELDS } from "./request_body";
import { shareRun } from "./shared_run";

/** The booking engine's token for this app, whoever uses it. */
const AccessToken = v.object({
  access_token: v.optional(v.string()),
  /** When the app received it, in milliseconds since 1970. */
  epoch_timestamp: v.optional(v.number()),
  /** How long the token holds, in seconds. */
  expires_in: v.optional(v.number()),
});
type AccessToken = Readonly<v.InferOutput<typeof AccessToken>>;

const storedToken = secureEntry("phone", "token", "authDataDsp", AccessToken);

/** How long before its end a token is renewed: one that ends while its request is under way is worth nothing. */
const RENEWED_BEFORE_END = 30_000;

const TOKEN_ADDRESS = `${settings.hosts.engine}/security/oauth2/token`;

/** The gateway adds the app's own id and secret. */
async function fetchBookingEngineClientToken(): Promise<AccessToken> {
  const service = new BaseService({ commonHeaders: buildChannelHeaders });
  const answer = await service.call(TOKEN_ADDRESS, {
    method: "post",
    changes: undefined,
    contentType: FORM_FIELDS,
    body: { grant_type: "client_credentials" },
    decoder: AccessToken,
  });
  if (!answer.body.access_token)
    throw buildApiErrorMap({ message: "response is null" }, { url: TOKEN_ADDRESS });
  return answer.body;
}

const saveBookingEngineClientToken = (token: AccessToken): Promise<void> => storedToken.write(token);

const loadBookingEngineClientToken = async (): Promise<AccessToken> => (await storedToken.read()) ?? {};

function isValid({ access_token, epoch_timestamp = 0, expires_in = 0 }: AccessToken): boolean {
  return Boolean(access_token) && expires_in * 1000 + epoch_timestamp - RENEWED_BEFORE_END >= Date.now();
}

/** Lets the app speak to check-in and booking engine. All calls share one token and each of its renewals. */
class ClientTokens implements ServiceTokens {
  #token: Promise<AccessToken> | undefined;

  async headers(): Promise<Readonly<Record<string, string>>> {
    this.#token ??= loadBookingEngineClientToken();
    const token = await this.#token;
    return bearer(isValid(token) ? token : await this.#renewed());
  }

  async renew(refused: Readonly<Record<string, string>>): Promise<boolean> {
    const token = (await this.#token) ?? {};
    if (refused["Api-Token"] === bearer(token)["Api-Token"]) await this.#renewed();
    return true;
  }

  readonly #renewed = shareRun(async (): Promise<AccessToken> => {
    try {
      const token = { ...(await fetchBookingEngineClientToken()), epoch_timestamp: Date.now() };
      this.#token = Promise.resolve(token);
      // A token that couldn't be stored is asked for again after the next start.
      await saveBookingEngineClientToken(token).catch(reportErrorWithApiHeaders);
      return token;
    } catch (error) {
      logDebug("unable to update api token", error);
      throw error;
    }
  });
}

const bearer = ({ access_token = "" }: AccessToken) => ({ "Api-Token": `Bearer ${access_token}` });

export const clientTokens = new ClientTokens();
