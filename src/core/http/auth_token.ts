import * as v from "valibot";
import { allKeys, optionalText } from "#/core/records";

/** What a member's sign-in is made of. */
export const AuthToken = allKeys(
  v.object({ access_token: optionalText, refresh_token: optionalText, policyCode: optionalText }),
);
export type AuthToken = Readonly<v.InferOutput<typeof AuthToken>>;
