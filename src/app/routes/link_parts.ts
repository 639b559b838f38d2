import { readAddress } from "#/core/addresses";
import { settings } from "#/core/settings";

export type Query = Readonly<Record<string, string>>;

export interface LinkParts {
  readonly address: string;
  readonly host: string;
  /** The route that the link names: "/" and its first segment. Empty for a link to the site's front page. */
  readonly path: string;
  /** Whether the link has further segments, as only pages of the site have. */
  readonly isDeep: boolean;
  readonly query: Query;
  /** What pages get of any link that leads to them. */
  readonly args: Readonly<Record<string, unknown>>;
}

/** The parts of a link. One that begins with "/" is one of the airline's site. */
export function readLink(link: string): LinkParts | undefined {
  const url = readAddress(/^\/(?!\/)/.test(link) ? settings.webSite + link : link);
  if (!url) return undefined;
  const segments = url.pathname.split("/").filter(Boolean);
  const query = Object.fromEntries(url.searchParams);
  const content = query["aep-content"];
  return {
    address: url.href,
    host: url.host,
    path: segments[0] ? `/${segments[0]}` : "",
    isDeep: segments.length > 1,
    query,
    args: { ...(content !== undefined && { "aep-content": content }), ...parseLinkUrl(url.href) },
  };
}

/** The query of the address that a link carries as its "url", else its own, and what follows its last "#". */
export function parseLinkUrl(link: string): { readonly query: Query; readonly fragment: string } {
  const carried = link.slice(link.lastIndexOf("url=") + 1);
  const [, search = ""] = /\?([^#]*)/.exec(link.includes("url=") ? carried : link) ?? [];
  const query = [...new URLSearchParams(search)].map(([key, value]) => [
    decodeAgain(key),
    decodeAgain(value).replace(/#.*$/s, ""),
  ]);
  const fragment = link.includes("#") ? link.slice(link.lastIndexOf("#") + 1) : "";
  return { query: Object.fromEntries(query), fragment };
}

/** A text that may have been encoded twice. A lone "%" is no mistake of whoever taps the link. */
function decodeAgain(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** A switch in a link: nothing unless it says "true" or "false", with or without blanks around. */
export function readLinkFlag(value: unknown): boolean | undefined {
  return value === undefined || value === null ? undefined : parseLinkFlag(String(value).trim());
}

export function parseLinkFlag(text: string): boolean | undefined {
  if (text === "true") return true;
  return text === "false" ? false : undefined;
}
