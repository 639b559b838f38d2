import { hashOf } from "#/core/hash_of";
import type { OndAirport } from "#/travel/airports/airports";
import type { AirportSelection, FlightSearchInput } from "./flight_search";
import { writeFlightSearchInput } from "./flight_search";
import type { RecentSearch } from "./recent_search_records";
import { readSearchOf } from "./recent_searches";

/** A recent search with its places named as the airports are now, in another language for example. */
export function refreshNames(recent: RecentSearch, airports: readonly OndAirport[]): RecentSearch {
  const input = readSearchOf(recent)?.input;
  if (!input) return recent;
  let isOld = false;
  const rename = (selection: AirportSelection | undefined): AirportSelection | undefined => {
    const airport = selection?.id && airports.find(({ airportCode }) => airportCode === selection.id);
    if (!airport || airport.countryName === selection.countryName) return selection;
    isOld = true;
    const { city = "", countryName } = airport;
    return { ...selection, countryName, display: `${city}, ${countryName ?? ""}` };
  };
  const flightData: FlightSearchInput["flightData"] = input.flightData.map((leg) => ({
    ...leg,
    ondInput: { depart: rename(leg.ondInput.depart), arrival: rename(leg.ondInput.arrival) },
  }));
  if (!isOld) return recent;
  const data = writeFlightSearchInput({ ...input, flightData });
  const { depart, arrival } = flightData[0]?.ondInput ?? {};
  const displayModel = { ...recent.displayModel, origin: depart?.display, dest: arrival?.display };
  return { ...recent, displayModel, data, hash: hashOf(data) };
}
