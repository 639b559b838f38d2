import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { capitalizeWords } from "#/core/capital_letters";
import type { EntryAirportIndex } from "#/travel/airports/airports";

/** The sources for the names of places: the airports of the booking, in people's language, before the engine. */
export interface PlaceNames {
  readonly airports: EntryAirportIndex["airportsByCode"] | undefined;
  readonly dictionaries: BookingDictionaries | undefined;
}

/** The city of an airport. Empty when nobody knows the airport. */
export function cityNameFor({ airports, dictionaries }: PlaceNames, code = ""): string {
  const airport = airports?.get(code);
  const city = dictionaries?.location?.[dictionaries.location[code]?.cityCode ?? ""];
  return airport?.city ?? airport?.default?.city ?? capitalizeWords(city?.cityName ?? "");
}

interface Way {
  readonly originLocationCode?: string | undefined;
  readonly destinationLocationCode?: string | undefined;
}

/** The cities that a journey leads to, each once. That it ends where it began goes without saying. */
export function visitedCities(ways: readonly Way[], names: PlaceNames): readonly string[] {
  const cityOf = (code = "") => cityNameFor(names, code) || code;
  const cities = ways.map(({ destinationLocationCode: code }) => cityOf(code));
  const comesBack = cities.length > 1 && cities.at(-1) === cityOf(ways[0]?.originLocationCode);
  return [...new Set(comesBack ? cities.slice(0, -1) : cities)];
}

/** The name of an airport. Empty when nobody knows it. */
export function airportNameFor({ airports, dictionaries }: PlaceNames, code = ""): string {
  const airport = airports?.get(code);
  const location = dictionaries?.location?.[code];
  return (
    airport?.airportName ?? airport?.default?.airportName ?? capitalizeWords(location?.airportName ?? "")
  );
}
