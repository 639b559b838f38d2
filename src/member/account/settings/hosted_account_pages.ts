import { addQuery, fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { identitySettings, scopeOf } from "#/member/session/custom_tab/identity_settings";
import { randomText } from "#/member/session/custom_tab/pkce";

const { host, tenant, hostedClient, connectPolicy, disconnectPolicy, passwordResetPolicy } = identitySettings;

const flows = {
  connect: { policy: connectPolicy, state: "zqconnect" },
  disconnect: { policy: disconnectPolicy, state: "zqdisconnect" },
  passwordReset: { policy: passwordResetPolicy, state: "zqapppasswordreset" },
};

/** The address at which members connect an account of an issuer, or disconnect it. */
export const connectionAddress = (
  flow: "connect" | "disconnect",
  encryptedId: string,
  issuer: string,
): string => addQuery(addressOf(flow), { userId: encryptedId, domainname: issuer });

/** The address at which the member with this e-mail address chooses a new password. */
export const passwordResetAddress = (email: string): string =>
  addQuery(addressOf("passwordReset", { nonce: randomText() }), { v_email: email });

function addressOf(flow: keyof typeof flows, more: { readonly nonce?: string } = {}): string {
  const { policy, state } = flows[flow];
  return addQuery(fillPath(`${host}/{0}/oauth2/v2.0/authorize`, tenant), {
    p: policy,
    client_id: hostedClient,
    redirect_uri: `${settings.hosts.gateway}/VTX-NOAUTH/AuthCallback`,
    scope: scopeOf(hostedClient),
    ...more,
    response_type: "code",
    prompt: "login",
    response_mode: "query",
    mode: "mobile",
    state,
  });
}
