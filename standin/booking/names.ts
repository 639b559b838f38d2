import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { bookingTexts } from "./booking_texts";
import { fareAttributes } from "./fare_attributes";
import type { FareCode } from "./fares";
import englishFares from "./texts/fares.en_GB.booking.json";
import frenchFares from "./texts/fares.fr_FR.booking.json";

/** The name of a fare, such as "Economy Value". */
export const fareName = (call: Call, code: FareCode): string =>
  inLanguageOf(call)([englishFares[`fare_family_${code}`], frenchFares[`fare_family_${code}`]]);

/** What a fare includes, as its card in the app says it, such as "Checked bag: not included". */
export function fareTerms(call: Call, code: FareCode): readonly string[] {
  const texts: Readonly<Record<string, string>> = call.language === "fr" ? frenchFares : englishFares;
  return (fareAttributes.data?.fareFamilies?.[code]?.characteristics ?? []).map(
    ({ localization }) => `${texts[localization?.title ?? ""]} ${texts[localization?.value ?? ""]}`,
  );
}

/** The name of an extra, by its code, with the English name that its lines have. */
export function extraName(
  call: Call,
  { type, name }: { readonly type: string; readonly name: string },
): string {
  return inLanguageOf(call)([name, bookingTexts.fr_FR?.[`global.ancillary-title.service-${type}`] ?? name]);
}
