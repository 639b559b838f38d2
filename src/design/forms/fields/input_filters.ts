import { logDebug } from "#/core/report/app_log";
import { firstCharacters } from "./characters";
import { plainLetter } from "./plain_letter";

/** Takes from a text what may not stand in it. */
export type InputFilter = (text: string) => string;

const patterns = new Map<string, RegExp>();

/**
 * Keeps what matches the pattern, such as "[a-zA-Z ]". Where only plain letters may stand, "Zoë" becomes "Zoe", since nobody's
 * name may lose a letter. Line breaks aren't its business.
 */
export function allowFilter(pattern = ".*"): InputFilter {
  const allowed = patterns.get(pattern) ?? buildRegExpFromUserInput(pattern);
  patterns.set(pattern, allowed);
  const keep = (text: string) => text.match(allowed)?.join("") ?? "";
  const filterLine = (line: string) =>
    keep(line.replace(/\p{L}\p{M}*/gu, (letter) => (keep(letter) ? letter : plainLetter(letter))));
  return (text) => text.split("\n").map(filterLine).join("\n");
}

export const lengthFilter =
  (maxLength: number): InputFilter =>
  (text) =>
    firstCharacters(text, maxLength);

function buildRegExpFromUserInput(pattern: string): RegExp {
  logDebug(`_buildRegExpFromUserInput "${pattern}"`);
  // The strict reading comes first: only it knows "\p{L}".
  return compile(pattern || ".*", "gu") ?? compile(pattern, "g") ?? new RegExp(literal(pattern), "g");
}

function compile(pattern: string, flags: string): RegExp | undefined {
  try {
    return new RegExp(pattern, flags);
  } catch (error) {
    if (flags === "g") logDebug(`(_buildRegExpFromUserInput) Invalid regex pattern "${pattern}":`, error);
    return undefined;
  }
}

const literal = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");
