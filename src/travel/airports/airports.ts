import * as v from "valibot";
import { optional, optionalList, optionalText, optionalTexts, plainKeys } from "#/core/records";

const names = { airportName: optionalText, countryName: optionalText, city: optionalText };

/** An airport that flights can be booked from or to, named in the language asked for. */
export const OndAirport = plainKeys(
  v.object({
    airportCode: optionalText,
    airportName: optionalText,
    countryName: optionalText,
    city: optionalText,
    countryCode: optionalText,
    longitude: optionalText,
    latitude: optionalText,
    /** The kinds of search that offer the airport: "redemption", "revenue", "multicity". */
    categories: optionalTexts,
    /** The names in the airline's own language. */
    default: optional(v.object(names)),
  }),
);
export type OndAirport = v.InferOutput<typeof OndAirport>;

export const OndAirportsResponse = v.object({
  origins: optionalList(OndAirport),
  destinations: optionalList(OndAirport),
});
export type OndAirportsResponse = v.InferOutput<typeof OndAirportsResponse>;

/** Names by code, for everything that a booking shows. */
export interface EntryAirportIndex {
  readonly airportsByCode: ReadonlyMap<string, OndAirport>;
  readonly countryNames: ReadonlyMap<string, string>;
}

/**
 * Puts the airports of an answer together by their codes. A destination takes the place of an origin with its code; the first
 * name of a country stays.
 */
export function buildEntryAirportIndex(airports: OndAirportsResponse | undefined): EntryAirportIndex {
  const airportsByCode = new Map<string, OndAirport>();
  for (const airport of [...(airports?.origins ?? []), ...(airports?.destinations ?? [])]) {
    if (airport.airportCode) airportsByCode.set(airport.airportCode, airport);
  }
  const countryNames = new Map<string, string>();
  for (const { countryCode, countryName, default: own } of airportsByCode.values()) {
    const name = countryName ?? own?.countryName;
    if (countryCode && name && !countryNames.has(countryCode)) countryNames.set(countryCode, name);
  }
  return { airportsByCode, countryNames };
}
