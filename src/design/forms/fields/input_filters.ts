import { logDebug } from "#/core/report/app_log";
import { plainLetter } from "./plain_letter";

/** Takes from a text what may not stand in it. */
export interface InputFilter {
  (text: string): string;
  /** How many characters there is room for. A filter with that alone changes nothing: what goes depends on what was there before. */
  readonly room?: number;
}

const patterns = new Map<string, RegExp>();

/**
 * Keeps what matches the pattern, such as "[a-zA-Z ]". Where only plain letters may stand, "Zoë" becomes "Zoe", since nobody's
 * name may lose a letter; and where only capitals may, small letters become some. Digits of other scripts become 0 to 9, and "＋",
 * as East Asian keyboards write it, a "+". Line breaks aren't its business.
 */
export function allowFilter(pattern = ".*"): InputFilter {
  const allowed = patterns.get(pattern) ?? buildRegExpFromUserInput(pattern);
  patterns.set(pattern, allowed);
  const keep = (text: string) => text.match(allowed)?.join("") ?? "";
  const writeLetter = (letter: string, place: number, line: string): string => {
    if (keep(letter)) return letter;
    const plain = plainLetter(letter, place, line);
    const capital = plain.toUpperCase();
    return keep(capital) && !keep(plain) ? capital : plain;
  };
  const writeDigit = (digit: string) => (keep(digit) ? digit : plainDigit(digit));
  const writeWide = (sign: string) => (keep(sign) ? sign : sign.normalize("NFKC"));
  const filterLine = (line: string) =>
    keep(
      line
        .replace(/[\uff01-\uff5e]/g, writeWide)
        .replace(/\p{L}\p{M}*/gu, writeLetter)
        .replace(/\p{Nd}/gu, writeDigit),
    );
  return (text) => text.split("\n").map(filterLine).join("\n");
}

/** A digit as one from 0 to 9: "٣" is 3. Each script has its ten in a row. */
function plainDigit(digit: string): string {
  const code = digit.codePointAt(0) ?? 0;
  let value = 0;
  while (value < 9 && /\p{Nd}/u.test(String.fromCodePoint(code - value - 1))) value++;
  return String(value);
}

/** Writes codes, such as booking references, as they stand on tickets. */
export const inCapitals: InputFilter = (text) => text.toUpperCase();

/** Lets in no more than so many characters. */
export const lengthFilter = (maxLength: number): InputFilter =>
  Object.assign((text: string) => text, { room: maxLength });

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
