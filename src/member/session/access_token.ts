import type { AuthToken } from "#/core/http/auth_token";
import { decodeJwtPayload } from "#/core/http/jwt";
import { memberTokens } from "#/core/http/member_tokens";

/** Whom the airline knows the member as. Without a token of its own, it reads that of the current session. */
export function getTokenSubject(auth?: AuthToken): string | undefined {
  const token = auth?.access_token || memberTokens.auth?.access_token;
  const subject = token ? decodeJwtPayload(token)?.sub : undefined;
  return typeof subject === "string" ? subject : undefined;
}
