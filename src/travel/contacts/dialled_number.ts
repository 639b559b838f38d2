import type { BookingCountry } from "#/travel/lists/countries_and_airlines";

/** A phone number as it stands in its fields. */
export interface PhoneValues {
  /** The country that the dialling code belongs to. */
  readonly country: BookingCountry | undefined;
  readonly number: string;
}

/**
 * What people write before a phone number only at home, by dialling code, where it isn't a 0. Without any, the number itself
 * can begin with one: "+39 06 6982".
 */
const HOME_PREFIXES: Readonly<Record<string, RegExp>> = {
  ...Object.fromEntries([39, 225, 226, 229, 242, 378, 992].map((code) => [code, /^$/])),
  1: /^1/,
  // An area's code can begin with 8, too.
  7: /^8(?=\d{10}$)/,
  36: /^06/,
};

/** The number as others dial it, behind the code of its country: "0612345678" is 612345678 in France. */
export function dialledNumber({ country, number }: PhoneValues): string {
  const code = country?.dialingCode?.replace("+", "").trim();
  return code ? number.replace(HOME_PREFIXES[code] ?? /^0/, "") : number;
}
