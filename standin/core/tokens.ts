import { createHmac, randomBytes } from "node:crypto";
import type { Browser } from "./browsers";

export interface Claims {
  /** Whom the token speaks for. */
  readonly sub: string;
  /** The services that the token opens. */
  readonly aud: "member" | "engine" | "session";
}

/**
 * The keys that sign tokens. Each airline has its own, so one browser's token opens nothing in another's. A key outlives a
 * reset, or the app's next call would be refused and sent again.
 */
const keys = new WeakMap<Browser, Buffer>();

function keyOf(browser: Browser): Buffer {
  const key = keys.get(browser) ?? randomBytes(32);
  keys.set(browser, key);
  return key;
}

export function issueToken(
  browser: Browser,
  claims: Claims & Readonly<Record<string, unknown>>,
  seconds: number,
): string {
  const now = Math.floor(Date.now() / 1000);
  const content = [
    { alg: "HS256", typ: "JWT" },
    { ...claims, iat: now, exp: now + seconds },
  ]
    .map((part) => Buffer.from(JSON.stringify(part)).toString("base64url"))
    .join(".");
  return `${content}.${signatureOf(browser, content)}`;
}

/** Whom a "Bearer …" header speaks for; nobody when it is missing, forged, for other services or has expired. */
export function bearerOf(
  browser: Browser,
  authorization: string | undefined,
  audience: Claims["aud"],
): string | undefined {
  const [content, payload, signature] =
    authorization?.match(/^Bearer ([\w-]+\.([\w-]+))\.([\w-]+)$/)?.slice(1) ?? [];
  if (!content || !payload || signature !== signatureOf(browser, content)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, "base64url").toString()) as Claims & { exp: number };
  return claims.aud === audience && Date.now() < claims.exp * 1000 ? claims.sub : undefined;
}

const signatureOf = (browser: Browser, content: string): string =>
  createHmac("sha256", keyOf(browser)).update(content).digest("base64url");
