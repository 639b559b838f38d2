import { logDebug } from "#/core/report/app_log";

/** Colour texts, or names of other tokens, by dotted name: "primary1.base". */
export type ColorTokens = ReadonlyMap<string, unknown>;

/**
 * Gives nested tokens their dotted names: `{ primary1: { base: "#0D4689" } }` becomes "primary1.base". Lists count as objects
 * keyed by position.
 */
export function flattenTokens(stylings: object): ColorTokens {
  const tokens = new Map<string, unknown>();
  const add = (level: object, path: string) => {
    for (const [key, value] of Object.entries(level)) {
      if (typeof value === "object" && value !== null) add(value, `${path}${key}.`);
      else tokens.set(path + key, value);
    }
  };
  add(stylings, "");
  return tokens;
}

/** The colour text behind a name. Names that lead in a circle lead nowhere. */
export function resolveColorTokenValue(tokens: ColorTokens, name: string): string | undefined {
  const seen = new Set<string>();
  for (let next = name; tokens.has(next) && !seen.has(next); ) {
    seen.add(next);
    next = String(tokens.get(next));
    if (next.includes("#")) return next;
  }
  return undefined;
}

/** Makes a colour for CSS, which has the alpha last, of "#RRGGBB" or "#AARRGGBB". What can't be read is transparent. */
export function parseHexColor(text: string): string {
  const digits = text.replaceAll("#", "");
  if (/^[\da-f]{6}$/i.test(digits)) return `#${digits}`;
  if (/^[\da-f]{8}$/i.test(digits)) return `#${digits.slice(2)}${digits.slice(0, 2)}`;
  logDebug("StyleKit", `❌ unable to parse string to color: ${text}`);
  return "#00000000";
}
