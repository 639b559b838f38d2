import { characters } from "./characters";
import type { InputFilter } from "./input_filters";

/** What becomes of a text that people have changed. */
export interface TypedText {
  readonly text: string;
  /** The place behind what they have just typed. */
  readonly caret: number;
  /** What they have to know, since letters or digits of theirs are missing. Signs and blanks may go silently. */
  readonly loss?: Loss | undefined;
}

/** The key of a text, with the number in it. */
export interface Loss {
  readonly key: string;
  readonly length?: number;
}

/**
 * Filters a text. Where there isn't room for all of it, what has just been typed before the caret is cut, and never what stood there
 * `before`.
 */
export function takeTyped(
  typed: string,
  caret: number,
  before: string,
  filters: readonly InputFilter[],
): TypedText {
  const filter = (text: string) => filters.reduce((rest, each) => each(rest), text);
  const text = filter(typed);
  const place = Math.min(filter(typed.slice(0, caret)).length, text.length);
  const room = Math.min(...filters.map((each) => each.room ?? Number.POSITIVE_INFINITY));
  const excess = text.length > room ? characters(text).length - room : 0;
  const loss = hasLost(typed, text) ? explain(filter) : undefined;
  if (excess <= 0) return { text, caret: place, loss };
  const rest = text.slice(place);
  const stood = before.endsWith(rest) ? before.slice(0, before.length - rest.length) : "";
  const start = commonStart(text.slice(0, place), stood);
  const added = characters(text.slice(start, place));
  if (!added.length) return { text, caret: place, loss };
  const kept = text.slice(0, start) + added.slice(0, Math.max(0, added.length - excess)).join("");
  return { text: kept + rest, caret: kept.length, loss: { key: "form_field_full", length: room } };
}

/** How long two texts are the same, from the first letter on. */
function commonStart(one: string, other: string): number {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length++;
  return length;
}

/** Whether there are fewer letters or digits than before. There may be more: "ß" is written as "ss". */
const hasLost = (typed: string, text: string): boolean =>
  [/(?!\p{Lm})\p{L}/gu, /\p{N}/gu].some((kind) => count(text, kind) < count(typed, kind));

const count = (text: string, kind: RegExp): number => text.match(kind)?.length ?? 0;

/** Says what the field takes. Nothing can be said of one that wants certain letters. */
function explain(filter: InputFilter): Loss | undefined {
  const letters = filter("Az") && (filter("Жя") ? "letters" : "plain_letters");
  const digits = filter("12") && "digits";
  const both = [letters, digits].filter(Boolean).join("_");
  return both ? { key: `form_field_${both}` } : undefined;
}
