const VERIFIER_LENGTH = 64;
const RANDOM_LENGTH = 16;

/** A secret of one sign-in: whoever has caught its code still can't use it. */
export const createPkceCodeVerifier = (): string => randomText(VERIFIER_LENGTH);

/** What may be known of a verifier. */
export async function createPkceCodeChallenge(verifier: string): Promise<string> {
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(verifier));
  return encodeBase64Url(new Uint8Array(digest));
}

/** A text that nobody can guess. */
export const randomText = (length = RANDOM_LENGTH): string =>
  encodeBase64Url(crypto.getRandomValues(new Uint8Array(length)));

/** Writes bytes for an address, without the "=" at the end. */
export const encodeBase64Url = (bytes: Uint8Array): string =>
  btoa(String.fromCharCode(...bytes))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replaceAll("=", "");
