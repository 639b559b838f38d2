import { type AuthToken, subjectOf } from "#/core/http/auth_token";
import { memberTokens } from "#/core/http/member_tokens";

/** Whom the airline knows the member as. Without a token of its own, it reads that of the current session. */
export const getTokenSubject = (auth?: AuthToken): string | undefined =>
  subjectOf(auth?.access_token ? auth : (memberTokens.auth ?? {}));
