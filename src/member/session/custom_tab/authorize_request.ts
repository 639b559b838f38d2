import { addQuery, fillPath, readAddress } from "#/core/addresses";
import { logDebug } from "#/core/report/app_log";
import { authenticateInCustomTab } from "#/platform/web_authentication";
import { translate } from "#/toolkit/translations";
import { identitySettings, scopeOf } from "./identity_settings";
import { createPkceCodeChallenge, randomText } from "./pkce";

/** Why there is no session, in the words of whoever said so. */
export interface LoginFailure {
  readonly error: string;
  readonly description?: string | undefined;
}

const { host, tenant, signInPolicy, appClient, redirectAddress } = identitySettings;

/** The mark by which the identity provider tells which of the airline's apps has sent people. */
const APP_MARK = "zqappmfalogin";

/**
 * Has people sign in in a tab of the phone's browser, and answers with the code that tokens are given for. A page that leads back
 * with nothing is opened once more.
 */
export async function askForCode(verifier: string): Promise<{ readonly code: string } | LoginFailure> {
  const challenge = await createPkceCodeChallenge(verifier);
  const answer = (await askOnce(challenge)) ?? (await askOnce(challenge));
  return answer ?? { error: translate("error_general") };
}

async function askOnce(challenge: string): Promise<{ readonly code: string } | LoginFailure | undefined> {
  const state = `${APP_MARK}.${randomText()}`;
  const address = buildAuthorizeRequest(challenge, state);
  const callback = await authenticateInCustomTab(address, redirectAddress.replace(/:.*/, ""));
  return readCallback(callback, state);
}

export function buildAuthorizeRequest(challenge: string, state: string): string {
  return addQuery(fillPath(`${host}/{0}/{1}/oauth2/v2.0/authorize`, tenant, signInPolicy), {
    client_id: appClient,
    redirect_uri: redirectAddress,
    response_type: "code",
    scope: scopeOf(appClient),
    response_mode: "query",
    state,
    nonce: randomText(),
    code_challenge_method: "S256",
    code_challenge: challenge,
    prompt: "login",
  });
}

/**
 * Reads what an address that leads back to the app says of a sign-in, if anything. An answer to another attempt may be a
 * stranger's: its code would sign people in as them.
 */
export function readCallback(
  address: string,
  state: string,
): { readonly code: string } | LoginFailure | undefined {
  const query = readAddress(address)?.searchParams;
  const [error, code] = [query?.get("error"), query?.get("code")];
  if (!error && !code) return undefined;
  if (query?.get("state") !== state) {
    logDebug("Auth failed: the answer belongs to another sign-in");
    return { error: translate("error_general") };
  }
  if (code && !error) return { code };
  // The description isn't logged, since it can name people.
  logDebug(`Auth failed: ${error}`);
  return { error: error ?? "", description: decodeAgain(query.get("error_description") ?? "") };
}

/** Decodes a description once more: the identity provider encodes them twice, but not all of them. */
function decodeAgain(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
