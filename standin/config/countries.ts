import { diallingCodes } from "./dialling_codes";

const CURRENCIES = {
  EUR: "AD AT AX BE BL CY DE EE ES FI FR GF GP GR HR IE IT LT LU LV MC ME MF MQ MT NL PM PT RE SI SK SM VA XK YT",
  GBP: "GB GG IM JE",
  CHF: "CH LI",
  SEK: "SE",
  NOK: "NO SJ",
  DKK: "DK FO GL",
  PLN: "PL",
  CZK: "CZ",
  HUF: "HU",
  RON: "RO",
  TRY: "TR",
  JPY: "JP",
  CNY: "CN",
  HKD: "HK",
  TWD: "TW",
  KRW: "KR",
  SGD: "SG",
  MYR: "MY",
  THB: "TH",
  IDR: "ID",
  PHP: "PH",
  VND: "VN",
  INR: "IN",
  LKR: "LK",
  AUD: "AU CC CX KI NF NR TV",
  NZD: "NZ CK NU PN TK",
  CAD: "CA",
  ZAR: "ZA",
  AED: "AE",
  SAR: "SA",
  QAR: "QA",
  KWD: "KW",
  BHD: "BH",
  OMR: "OM",
  EGP: "EG",
};

export type Currency = keyof typeof CURRENCIES | "USD";

const byCountry = new Map(
  Object.entries(CURRENCIES).flatMap(([currency, countries]) =>
    countries.split(" ").map((country) => [country, currency as Currency] as const),
  ),
);

/** What people of a country pay with. */
export const currencyOf = (country: string): Currency => byCountry.get(country) ?? "USD";

export interface Country {
  readonly code: string;
  readonly name: string;
  readonly currency: Currency;
  readonly diallingCode: string;
}

/** What a country is called in a language, such as "en". Browsers don't know the airline's home. */
export function countryNames(language: string): (code: string) => string {
  const names = new Intl.DisplayNames(language, { type: "region" });
  return (code) => (code === "DV" ? "Dovrania" : (names.of(code) ?? code));
}

/** All countries, by their names in a language. */
export function countriesIn(language: string): Country[] {
  const nameOf = countryNames(language);
  return [...diallingCodes]
    .map(([code, diallingCode]) => ({
      code,
      name: nameOf(code),
      currency: currencyOf(code),
      diallingCode,
    }))
    .sort((one, other) => one.name.localeCompare(other.name, language));
}
