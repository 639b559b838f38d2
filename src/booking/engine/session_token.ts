import * as v from "valibot";
import { decodeJwtPayload } from "#/core/http/jwt";
import { optionalFlag, optionalInteger, optionalText } from "#/core/records";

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

export function decodeSessionTokenPayload(token: string): SessionTokenPayload | undefined {
  const payload = decodeJwtPayload(token);
  return payload && v.parse(SessionTokenPayload, payload);
}
