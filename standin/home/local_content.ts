import type { Call } from "../core/call";

/** A text of the airline's content in both of its languages. */
export type Text = readonly [english: string, french: string];

/** Reads texts in the language of a caller. */
export const inLanguageOf =
  (call: Call) =>
  ([english, french]: Text): string =>
    call.language === "fr" ? french : english;

/** The country that people have chosen, such as "GB": the app names it to whoever has content for it. */
export const countryOf = (call: Call): string => String(call.query.country ?? "").toUpperCase();

/** Whether people have chosen France, the one country that has other content than the rest. */
export const isForFrance = (call: Call): boolean => countryOf(call) === "FR";
