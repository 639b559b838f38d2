import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import type { FareCode } from "./fares";
import frenchExtras from "./texts/extras.fr_FR.booking.json";
import englishFares from "./texts/fares.en_GB.booking.json";
import frenchFares from "./texts/fares.fr_FR.booking.json";

/** The name of a fare, such as "Economy Value". */
export const fareName = (call: Call, code: FareCode): string =>
  inLanguageOf(call)([englishFares[`fare_family_${code}`], frenchFares[`fare_family_${code}`]]);

/** The name of an extra, by its code, with the English name that its lines have. */
export function extraName(
  call: Call,
  { type, name }: { readonly type: string; readonly name: string },
): string {
  const french: Readonly<Record<string, string>> = frenchExtras;
  return inLanguageOf(call)([name, french[`global.ancillary-title.service-${type}`] ?? name]);
}
