import { slot } from "../core/browsers";
import type { Call } from "../core/call";

/** A text of the airline's content in both of its languages. */
export type Text = readonly [english: string, french: string];

/** Reads texts in the language of a caller. In French, no line begins with a colon or the like. */
export const inLanguageOf =
  (call: Call) =>
  ([english, french]: Text): string =>
    call.language === "fr" ? french.replace(/ (?=[:;!?%])/g, "\u00a0") : english;

const namedLast = slot(() => ({ country: "" }));

/** The country that people have chosen, such as "GB". The app names it only to some services, and the others remember it. */
export function countryOf(call: Call): string {
  const memory = call.memory(namedLast);
  if (call.query.country !== undefined) memory.country = String(call.query.country).toUpperCase();
  return memory.country;
}

/** Whether people have chosen France, the one country that has other content than the rest. */
export const isForFrance = (call: Call): boolean => countryOf(call) === "FR";
