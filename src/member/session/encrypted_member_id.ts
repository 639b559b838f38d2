import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import type { AuthToken } from "#/core/http/auth_token";
import type { BaseService } from "#/core/http/base_service";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { secureEntry } from "#/core/store/secure_entry";
import { getTokenSubject } from "./access_token";
import { askForSession } from "./own_session";

const ENCRYPTION = `${settings.hosts.gateway}/api/rest/booking-platform/mobile/AESencryption`;

const encryptedId = secureEntry("member", "profiles", "enc_Id", v.string());

const EncryptedText = v.object({ encryptedText: v.pipe(v.string(), v.nonEmpty()) });

/** Has the airline encrypt a text, so that its hosted pages can take it from an address. */
export async function encryptTextViaApi(
  service: BaseService,
  textToEncrypt: string,
  signal?: AbortSignal,
): Promise<string> {
  const answer = await service.call(ENCRYPTION, {
    method: "post",
    changes: undefined,
    body: { textToEncrypt },
    decoder: EncryptedText,
    signal,
  });
  return answer.body.encryptedText;
}

/** The member's id as hosted account pages take it, encrypted anew. */
export async function getEncryptedMemberUserId(signal?: AbortSignal): Promise<string | undefined> {
  const subject = getTokenSubject();
  return subject === undefined
    ? undefined
    : encryptTextViaApi(createServiceClient("mobile"), subject, signal);
}

/** The member's encrypted id from the phone's store, where it is put when it is missing. */
export async function readEncryptedMemberId(): Promise<string | undefined> {
  const stored = await encryptedId.read();
  if (stored || !memberTokens.auth) return stored;
  await storeEncryptedMemberId(memberTokens.auth);
  return encryptedId.read();
}

/** Has the member's id encrypted and stored. Answers whether it is stored now. */
export async function storeEncryptedMemberId(auth: AuthToken): Promise<boolean> {
  const subject = getTokenSubject(auth);
  const encrypted = subject && (await askForSession(() => encryptMemberSubject(subject)));
  if (!encrypted) return false;
  await encryptedId.write(encrypted);
  return true;
}

async function encryptMemberSubject(subject: string): Promise<string | undefined> {
  try {
    return await encryptTextViaApi(createServiceClient("mobile"), subject);
  } catch (error) {
    logDebug("SessionManager failed to get encryption", error);
    return undefined;
  }
}
