import { plainText } from "#/design/forms/lists/letter_groups";
import type { OndAirport } from "./airports";

const searchedTexts = new WeakMap<OndAirport, string>();

/** Everything an airport can be found by, in both sets of names. */
export function searchedText(airport: OndAirport): string {
  const known = searchedTexts.get(airport);
  if (known !== undefined) return known;
  const { airportCode, city, countryCode, countryName, airportName, default: own } = airport;
  const texts = [airportCode, city, countryCode, countryName, airportName];
  const text = ` ${plainText([...texts, own?.airportName, own?.countryName, own?.city].join("\n "))}`;
  searchedTexts.set(airport, text);
  return text;
}

/**
 * The airports that a text finds, in the order of the list: as it stands in one of their names, or with each of its words at the start
 * of a word there, such as "Paris, France". Keyboards add blanks, and people leave accents out.
 */
export function filterAirports(airports: readonly OndAirport[], query: string): readonly OndAirport[] {
  const wanted = plainText(query).trim();
  const words = wanted.split(/\s+/);
  const isFound = (text: string) => text.includes(wanted) || words.every((word) => text.includes(` ${word}`));
  return wanted ? airports.filter((airport) => isFound(searchedText(airport))) : airports;
}
