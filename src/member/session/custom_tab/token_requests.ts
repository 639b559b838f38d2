import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { AuthToken } from "#/core/http/auth_token";
import { BaseService } from "#/core/http/base_service";
import type { Decoder } from "#/core/http/decoding";
import { FORM_FIELDS } from "#/core/http/request_body";
import { identitySettings, scopeOf } from "./identity_settings";

const { tokenHost, tenant, signInPolicy, appClient, redirectAddress } = identitySettings;

/** The client for the identity provider, which needs none of the headers that the airline's services want. */
const identityProvider = new BaseService();

const FirstTokens = v.object({ refresh_token: v.pipe(v.string(), v.nonEmpty()) });

/** Turns the code of a sign-in into the tokens of the app's own services. Both requests prove that it was this phone's. */
export async function fetchTokens(code: string, verifier: string): Promise<AuthToken> {
  const { refresh_token } = await askForTokens(FirstTokens, {
    grant_type: "authorization_code",
    client_id: appClient,
    code,
    scope: "openid offline_access",
    redirect_uri: redirectAddress,
    code_verifier: verifier,
  });
  return askForTokens(AuthToken, {
    client_id: appClient,
    scope: scopeOf(appClient),
    refresh_token,
    grant_type: "refresh_token",
    code_verifier: verifier,
  });
}

async function askForTokens<Tokens>(
  decoder: Decoder<Tokens>,
  body: Readonly<Record<string, string>>,
): Promise<Tokens> {
  const address = fillPath(`${tokenHost}/{0}/{1}/oauth2/v2.0/token`, tenant, signInPolicy);
  const options = { method: "post", changes: undefined, contentType: FORM_FIELDS, body, decoder } as const;
  return (await identityProvider.call(address, options)).body;
}
