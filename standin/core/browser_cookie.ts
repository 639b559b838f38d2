import { randomUUID } from "node:crypto";
import { AIRLINE_DOMAIN } from "../hosts.ts";

const NAME = "airline";

/** The id by which the stand-in knows a browser, when its cookies say it. */
export function browserIdIn(cookies: string | null | undefined): string | undefined {
  return cookies?.match(new RegExp(`(?:^|; *)${NAME}=([\\w-]{1,64})(?:;|$)`))?.[1];
}

export const newBrowserId = (): string => randomUUID();

const YEAR = 365 * 24 * 60 * 60;

/** The cookie that names a browser. Scripts may delete it: the next call then meets a fresh airline. */
export const browserCookie = (id: string): string =>
  `${NAME}=${id}; Domain=${AIRLINE_DOMAIN}; Path=/; Max-Age=${YEAR}; SameSite=Lax`;

/** What names a browser in an address. */
const PARAMETER = "airline-browser";

/** An address that also says whose it is: phones and other people's sites don't bring the cookie. */
export function addressFor(id: string, address: string): string {
  const url = new URL(address);
  url.searchParams.set(PARAMETER, id);
  return url.href;
}

export const browserIdAt = (address: string): string | undefined =>
  browserIdIn(`${NAME}=${new URL(address).searchParams.get(PARAMETER) ?? ""}`);
