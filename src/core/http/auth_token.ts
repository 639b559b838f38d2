import * as v from "valibot";
import { allKeys, optionalText } from "#/core/records";
import { decodeJwtPayload } from "./jwt";

/** What a member's sign-in is made of. */
export const AuthToken = allKeys(
  v.object({ access_token: optionalText, refresh_token: optionalText, policyCode: optionalText }),
);
export type AuthToken = Readonly<v.InferOutput<typeof AuthToken>>;

/** Whom the airline knows the member as. Throws for a token that is damaged. */
export function subjectOf({ access_token }: AuthToken): string | undefined {
  const subject = access_token ? decodeJwtPayload(access_token)?.sub : undefined;
  return typeof subject === "string" ? subject : undefined;
}
