import { isObject, type JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";

/** What a token says. Nothing for a text without three parts; throws when the second one can't be read. */
export function decodeJwtPayload(token: string): JsonObject | undefined {
  const parts = token.split(".");
  if (parts.length !== 3) {
    logDebug("decodeJwt", "invalid token");
    return undefined;
  }
  const payload: unknown = JSON.parse(decodeBase64UrlSegment(parts[1] as string));
  if (payload === null) return undefined;
  if (!isObject(payload)) throw new Error("The token's payload is no object");
  return payload;
}

export function decodeBase64UrlSegment(segment: string): string {
  if (segment.length % 4 === 1) throw new Error('Illegal base64url string!"');
  const bytes = Uint8Array.from(atob(segment.replaceAll("-", "+").replaceAll("_", "/")), (character) =>
    character.charCodeAt(0),
  );
  return new TextDecoder("utf-8", { fatal: true }).decode(bytes);
}
