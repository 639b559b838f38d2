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

/** "Londres Heathrow" and "Francfort": its name says enough without the English word for what it is. */
function frenchAirportName({ name, city }: Airport): string {
  const own = name.replace(/( International)? Airport\b/, "").replace(/( Central)? Station$/, ", gare");
  return own.replace(city, FRENCH[city] ?? city);
}

/** What an airport and its place are called in a language, such as "en". */
export function airportNames(
  airport: Airport,
  language = "en",
): { readonly airportName: string; readonly city: string; readonly countryName: string } {
  const { name, city, country } = airport;
  return {
    airportName: language === "fr" ? frenchAirportName(airport) : name,
    city: (language === "fr" && FRENCH[city]) || city,
    countryName: countryNames(language)(country),
  };
}
