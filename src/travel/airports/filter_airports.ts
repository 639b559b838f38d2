import type { OndAirport } from "./airports";

const searchedTexts = new WeakMap<OndAirport, string>();

/** Everything an airport can be found by, in both sets of names. */
function searchedText(airport: OndAirport): string {
  const known = searchedTexts.get(airport);
  if (known !== undefined) return known;
  const { airportCode, city, countryCode, countryName, airportName, default: own } = airport;
  const texts = [airportCode, city, countryCode, countryName, airportName];
  const text = [...texts, own?.airportName, own?.countryName, own?.city].join("\n").toLowerCase();
  searchedTexts.set(airport, text);
  return text;
}

/** In the order of the list. Blanks count. */
export function filterAirports(airports: readonly OndAirport[], query: string): readonly OndAirport[] {
  const wanted = query.toLowerCase();
  return wanted ? airports.filter((airport) => searchedText(airport).includes(wanted)) : airports;
}
