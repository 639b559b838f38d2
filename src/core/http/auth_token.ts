import * as v from "valibot";

const optionalText = v.nullish(v.string());

/** What a member's sign-in is made of. */
export const AuthToken = v.object({
  access_token: optionalText,
  refresh_token: optionalText,
  policyCode: optionalText,
});
export type AuthToken = Readonly<v.InferOutput<typeof AuthToken>>;

/** The stored form always has the three keys. */
export const writeAuthToken = ({ access_token, refresh_token, policyCode }: AuthToken): string =>
  JSON.stringify({
    access_token: access_token ?? null,
    refresh_token: refresh_token ?? null,
    policyCode: policyCode ?? null,
  });

export const readAuthToken = (text: string): AuthToken => v.parse(AuthToken, JSON.parse(text));
