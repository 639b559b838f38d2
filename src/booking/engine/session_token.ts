import * as v from "valibot";
import { decodeBase64UrlSegment } from "#/core/http/jwt";
import { isObject, optionalFlag, optionalInteger, optionalText } from "#/core/records";

/** What the token of a booking session says. */
export const SessionTokenPayload = v.object({
  officeId: optionalText,
  sessionId: optionalText,
  revenueSource: optionalText,
  isUkRoute: optionalFlag,
  /** When the token was issued, in seconds since 1970. */
  iat: optionalInteger,
  exp: optionalInteger,
});
export type SessionTokenPayload = v.InferOutput<typeof SessionTokenPayload>;

/** Both readable parts of a token; none of a text without three parts. Throws when they can't be read. */
function decodeJwtParts(token: string): { header?: unknown; payload?: unknown } {
  const parts = token.split(".");
  if (parts.length !== 3) return {};
  const [header, payload] = parts.map(
    (part) => () => JSON.parse(decodeBase64UrlSegment(part.replace(/=+$/, ""))),
  );
  return { header: header?.(), payload: payload?.() };
}

export function decodeSessionTokenPayload(token: string): SessionTokenPayload | undefined {
  const { payload } = decodeJwtParts(token);
  return isObject(payload) ? v.parse(SessionTokenPayload, payload) : undefined;
}
