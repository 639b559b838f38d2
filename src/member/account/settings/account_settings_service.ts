import * as v from "valibot";
import type { AnswerBody } from "#/core/http/answer_reading";
import { parseRecord } from "#/core/http/decoding";
import { Standing } from "#/core/http/standing";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { mainList, optionalText, optionalTexts, saying, writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

const { gateway } = settings.hosts;
const ISSUERS = `${gateway}/VTX-auth/issuers`;
const LOGIN_SETTINGS = `${gateway}/api/rest/dp/pelora/login-settings`;

/** An account of somebody else's that a member signs in with. */
export const ConnectedIssuer = v.object({ issuer: optionalText, issuerUserId: optionalText });
export type ConnectedIssuer = v.InferOutput<typeof ConnectedIssuer>;

/** How one-time passwords arrive. */
export const OtpDeliveryChannel = enumeration("OtpDeliveryChannel", "whatsapp", "sms");
export type OtpDeliveryChannel = ValueOf<typeof OtpDeliveryChannel>;

const LoginSettingsResponse = v.object({
  data: saying(v.object({ preferredChannel: optionalText, preferredChannelOptions: optionalTexts })),
});

const LoginSettings = v.object({ preferredChannel: optionalText });
const LoginSettingsUpdateRequest = v.object({ data: LoginSettings });

const service = () => getPeloraRemoteDataSource("account_settings");

export const loginSettingsStanding = new Standing("member", "login_settings");

const ConnectedIssuers = mainList(ConnectedIssuer);

/**
 * Fetches the connected accounts, which are the answer's values. Its keys say nothing, and without any there are no accounts.
 */
export async function fetchConnectedIssuers(signal?: AbortSignal): Promise<readonly ConnectedIssuer[]> {
  const decoder = (answer: AnswerBody) =>
    parseRecord(ConnectedIssuers, answer instanceof Map ? [...answer.values()] : Object.values(answer));
  return (await service().call(ISSUERS, { decoder, signal })).body;
}

/**
 * Fetches how the member gets one-time passwords. Without a channel the member has never chosen, or something that the app
 * doesn't know.
 */
export async function fetchLoginSettings(
  signal?: AbortSignal,
): Promise<{ readonly channel: OtpDeliveryChannel | undefined }> {
  const { body } = await service().call(LOGIN_SETTINGS, {
    decoder: LoginSettingsResponse,
    reads: loginSettingsStanding,
    signal,
  });
  return { channel: OtpDeliveryChannel.byName(body.data.preferredChannel) };
}

export async function updateLoginSettings(preferredChannel: OtpDeliveryChannel): Promise<true> {
  const body = writeRecord(LoginSettingsUpdateRequest, { data: { preferredChannel } }) as object;
  await service().call(LOGIN_SETTINGS, {
    method: "put",
    replaces: "everything",
    changes: loginSettingsStanding,
    body,
    ...unlessPutOff,
  });
  return true;
}
