import { APP_HOST } from "../hosts";

/** The airline's hosts, each a base address on the app's own host. */
export const GATEWAY = "/airline/gateway";
export const SITE = "/airline/site";
export const ENGINE = "/airline/engine";
/** The host that takes what the app tells of its use. These calls have a list of their own. */
export const EDGE = "/airline/edge";

/** Addresses that tell whether the airline can be reached. Offline, they break off like everything else. */
export const PROBES = [1, 2, 3, 4].map((number) => `${GATEWAY}/probe/${number}`);

/** The path of the echo, below each base address. It and all paths that begin with it answer with what they received. */
export const ECHO = "/echo";
/** The echo for signed-in members, at the gateway. */
export const MEMBER_ECHO = "/member-echo";
/** The echo for holders of the booking engine's token, at the engine. */
export const CLIENT_ECHO = "/client-echo";

/** Where a request leads: a path on the app's own host, or "/www.talvora.localhost/path" on any other. */
export function placeOf(address: string): string {
  const { hostname, pathname } = new URL(address);
  return hostname === APP_HOST ? pathname : `/${hostname}${pathname}`;
}

/** Switches, request log and member tokens of the calling browser. */
export const DESK = "/airline/desk";
