import { getCookie, setCookie } from "hono/cookie";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { AIRLINE_DOMAIN } from "../hosts";

/** Whoever has signed in, by the key in a cookie from which the airline's sites know them. The app deletes it with the session. */
const known = slot(() => new Map<string, string>());
const COOKIE = "signedIn";

export const knownMember = (call: Call): string | undefined =>
  call.memory(known).get(getCookie(call.context, COOKIE) ?? "");

export function rememberMember(call: Call, key: string, member: string): void {
  call.memory(known).set(key, member);
  setCookie(call.context, COOKIE, key, { domain: AIRLINE_DOMAIN, path: "/" });
}
