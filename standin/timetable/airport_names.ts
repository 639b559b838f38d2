import { countryNames } from "../config/countries";
import type { Airport } from "./airports";

/** Cities that have another name in French. */
const FRENCH: Readonly<Record<string, string>> = {
  Algiers: "Alger",
  Athens: "Athènes",
  Barcelona: "Barcelone",
  Beijing: "Pékin",
  Brussels: "Bruxelles",
  Bucharest: "Bucarest",
  Cairo: "Le Caire",
  "Cape Town": "Le Cap",
  Copenhagen: "Copenhague",
  Edinburgh: "Édimbourg",
  Frankfurt: "Francfort",
  Geneva: "Genève",
  Hamburg: "Hambourg",
  Hanoi: "Hanoï",
  Lisbon: "Lisbonne",
  London: "Londres",
  Manila: "Manille",
  Seoul: "Séoul",
  Singapore: "Singapour",
  Venice: "Venise",
  Vienna: "Vienne",
  Warsaw: "Varsovie",
};

/** What an airport and its place are called in a language, such as "en". */
export function airportNames(
  { name, city, country }: Airport,
  language = "en",
): { readonly airportName: string; readonly city: string; readonly countryName: string } {
  return {
    airportName: name,
    city: (language === "fr" && FRENCH[city]) || city,
    countryName: countryNames(language)(country),
  };
}
