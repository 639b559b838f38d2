import { isObject, type JsonObject } from "../../core/http/answer_reading";
import type { AuthToken } from "../../core/http/auth_token";
import { memberTokens } from "../../core/http/member_tokens";
import { logDebug } from "../../core/report/app_log";

/** What a token says. Nothing when it isn't made of three parts; throws when its content can't be read. */
export function decodeJwtPayload(token: string): JsonObject | undefined {
  const parts = token.split(".");
  if (parts.length !== 3) {
    logDebug("decodeJwt", "invalid token");
    return undefined;
  }
  const text = new TextDecoder("utf-8", { fatal: true }).decode(decodeBase64UrlSegment(parts[1] as string));
  const payload: unknown = JSON.parse(text);
  if (payload === null) return undefined;
  if (!isObject(payload)) throw new Error("The token's content is not an object");
  return payload;
}

export function decodeBase64UrlSegment(segment: string): Uint8Array {
  if (segment.length % 4 === 1) throw new Error('Illegal base64url string!"');
  const binary = atob(segment.replaceAll("-", "+").replaceAll("_", "/"));
  return Uint8Array.from(binary, (character) => character.charCodeAt(0));
}

/** Whom the airline knows the member as. Without a token of its own, it reads that of the current session. */
export function getTokenSubject(auth?: AuthToken): string | undefined {
  const token = auth?.access_token || memberTokens.auth?.access_token;
  const subject = token ? decodeJwtPayload(token)?.sub : undefined;
  return typeof subject === "string" ? subject : undefined;
}
