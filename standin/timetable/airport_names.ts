import { countryNames } from "../config/countries";
import type { Airport } from "./airports";

/** Cities that have another name in French. */
const FRENCH: Readonly<Record<string, string>> = {
  "Abu Dhabi": "Abou Dabi",
  "Addis Ababa": "Addis-Abeba",
  Adelaide: "Adélaïde",
  Algiers: "Alger",
  Athens: "Athènes",
  Baku: "Bakou",
  Barcelona: "Barcelone",
  Basel: "Bâle",
  Beijing: "Pékin",
  Bologna: "Bologne",
  Brussels: "Bruxelles",
  Bucharest: "Bucarest",
  Cairo: "Le Caire",
  "Cape Town": "Le Cap",
  Catania: "Catane",
  Copenhagen: "Copenhague",
  Dhaka: "Dacca",
  Dresden: "Dresde",
  Dubai: "Dubaï",
  Edinburgh: "Édimbourg",
  Frankfurt: "Francfort",
  Geneva: "Genève",
  Gothenburg: "Göteborg",
  Hamburg: "Hambourg",
  Hanoi: "Hanoï",
  Hanover: "Hanovre",
  Heraklion: "Héraklion",
  "Ho Chi Minh City": "Hô-Chi-Minh-Ville",
  Jeddah: "Djeddah",
  Kathmandu: "Katmandou",
  Kolkata: "Calcutta",
  Kraków: "Cracovie",
  "Kuwait City": "Koweït",
  Lisbon: "Lisbonne",
  London: "Londres",
  Luxor: "Louxor",
  Malta: "Malte",
  Manila: "Manille",
  Marrakesh: "Marrakech",
  "Mexico City": "Mexico",
  Muscat: "Mascate",
  "New Orleans": "La Nouvelle-Orléans",
  Palermo: "Palerme",
  "Panama City": "Panama",
  Philadelphia: "Philadelphie",
  Pisa: "Pise",
  "Port Louis": "Port-Louis",
  Riyadh: "Riyad",
  Seoul: "Séoul",
  Seville: "Séville",
  "Sharm El-Sheikh": "Charm el-Cheikh",
  Singapore: "Singapour",
  Tashkent: "Tachkent",
  Tbilisi: "Tbilissi",
  Tenerife: "Ténérife",
  Thessaloniki: "Thessalonique",
  Ulaanbaatar: "Oulan-Bator",
  Valencia: "Valence",
  Venice: "Venise",
  Verona: "Vérone",
  Vienna: "Vienne",
  Warsaw: "Varsovie",
  Yerevan: "Erevan",
};

/**
 * An airport's name in French, such as "Londres Heathrow" and "Francfort": it says enough without the English word for what it
 * is.
 */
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

/** The way between two airports in English and French, such as "London to Singapore". */
export function wayNames(
  from: Airport | undefined,
  to: Airport | undefined,
): readonly [english: string, french: string] {
  const cities = (language: string) => [from, to].map((end) => (end ? airportNames(end, language).city : ""));
  return [cities("en").join(" to "), cities("fr").join(" – ")];
}
