import { isProduction } from "#/platform/environment";
import { type OriginGroup, settings } from "./settings";

export type QueryValue = string | number | boolean | null | undefined;
export type Query = Readonly<Record<string, QueryValue | readonly QueryValue[]>>;

export function readAddress(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

/** Whether an address may be opened or given data: https, and in development the stand-in's own sites. */
export function isSecureAddress(address: string): boolean {
  const url = readAddress(address);
  if (url?.protocol === "https:") return true;
  return !isProduction && url?.protocol === "http:" && url.hostname.endsWith(".localhost");
}

/** An address of the web, with "https" in the place of "http": phones open nothing else. Only the stand-in's sites do without. */
export function secureAddress(address: string): string {
  const url = readAddress(address);
  if (url?.protocol !== "http:" || url.hostname.endsWith("localhost")) return address;
  url.protocol = "https:";
  return url.href;
}

/** Whether an address is a secure page of one of these groups. Whole origins count: scheme, host and port. */
export function isPageOf(address: string, ...groups: readonly OriginGroup[]): boolean {
  const origin = readAddress(address)?.origin ?? "";
  return isSecureAddress(address) && groups.some((group) => settings.origins[group].includes(origin));
}

/** Whether an address is a secure page of the airline's own sites. Only those may get anything of the member. */
export const isAirlinePage = (address: string): boolean => isPageOf(address, "member", "airline");

/** The address that each filled one was made of by `fillPath`. */
const templates = new Map<string, string>();

/**
 * Puts values into an address made of the app's own text: `fillPath("…/nominees/{0}", id)`. What comes from
 * outside can't leave its place in the path.
 */
export function fillPath(address: string, ...segments: readonly (string | number)[]): string {
  const filled = address.replace(/\{(\d+)\}/g, (_, position) =>
    encodeSegment(String(segments[position] ?? "")),
  );
  templates.set(filled, address);
  return filled;
}

/** An address as it was before `fillPath` put values in, if it did. */
export const templateOf = (address: string): string => templates.get(address) ?? address;

function encodeSegment(segment: string): string {
  if (segment === "." || segment === "..") throw new Error("A path can't hold this value");
  return encodeURIComponent(segment);
}

/** One parameter of a query. Whatever it holds, it stays one. */
const joinQueryPair = (name: string, value: string): string =>
  `${encodeURIComponent(name)}=${encodeURIComponent(value)}`;

/** An address with more query parameters. Absent values are left out, lists give one parameter for each item. */
export function addQuery(address: string, query: Query = {}): string {
  const pairs = Object.entries(query).flatMap(([name, value]) =>
    [value]
      .flat()
      .filter((item) => item !== null && item !== undefined)
      .map((item) => joinQueryPair(name, String(item))),
  );
  if (!pairs.length) return address;
  const [, path = "", fragment = ""] = /^([^#]*)(.*)$/s.exec(address) ?? [];
  return `${path}${path.includes("?") ? "&" : "?"}${pairs.join("&")}${fragment}`;
}
