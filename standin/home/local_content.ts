import type { Call } from "../core/call";

/** A text of the airline's content in both of its languages. */
export type Text = readonly [english: string, french: string];

/** Reads texts in the language of a caller. */
export const inLanguageOf =
  (call: Call) =>
  ([english, french]: Text): string =>
    call.language === "fr" ? french : english;

/** One country has other content than the rest. */
export const isForFrance = (call: Call): boolean => call.query.country === "fr";
