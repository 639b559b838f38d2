import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { capitalizeWords } from "#/core/capital_letters";
import type { EntryAirportIndex } from "#/travel/airports/airports";

/** Who knows what a place is called: the airports of the booking, in people's language, before the engine. */
export interface PlaceNames {
  readonly airports: EntryAirportIndex["airportsByCode"] | undefined;
  readonly dictionaries: BookingDictionaries | undefined;
}

/** Empty when nobody knows the airport. */
export function cityNameFor({ airports, dictionaries }: PlaceNames, code = ""): string {
  const airport = airports?.get(code);
  const city = dictionaries?.location?.[dictionaries.location[code]?.cityCode ?? ""];
  return airport?.city ?? airport?.default?.city ?? capitalizeWords(city?.cityName ?? "");
}

/** Empty when nobody knows the airport. */
export function airportNameFor({ airports, dictionaries }: PlaceNames, code = ""): string {
  const airport = airports?.get(code);
  const location = dictionaries?.location?.[code];
  return (
    airport?.airportName ?? airport?.default?.airportName ?? capitalizeWords(location?.airportName ?? "")
  );
}
