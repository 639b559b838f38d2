import type { OndAirport, OndAirportsResponse } from "#/travel/airports/airports";
import { Service } from "../core/service";
import { airportNames } from "../timetable/airport_names";
import { type Airport, airports, isSoldBetween } from "../timetable/airports";
import { waysBetween } from "../timetable/network";

export const service = new Service();

service.gateway.get("/api/zq/mobile-app/ond/revamp/airports", (call): OndAirportsResponse => {
  const { ori, des } = call.query;
  const served = (airport: Airport) => servedAirport(airport, call.language);
  return {
    origins: airports.filter((airport) => !des || isSold(airport, des)).map(served),
    destinations: airports.filter((airport) => !ori || isSold(airport, ori)).map(served),
  };
});

function isSold(airport: Airport, code: string | string[]): boolean {
  const other = airports.find((known) => known.code === code);
  return other !== undefined && isSoldBetween(airport, other) && waysBetween(airport, other).length > 0;
}

/**
 * What people also call a place, or where it lies. The app finds airports by their names in the airline's own language, too, and shows only
 * the others.
 */
const ALSO_CALLED: Readonly<Record<string, string>> = {
  "New York": "NYC",
  Tokyo: "TYO",
  "Ho Chi Minh City": "Saigon",
  Mumbai: "Bombay",
  Bengaluru: "Bangalore",
  Kolkata: "Calcutta",
  Beijing: "Peking",
  Palma: "Majorca",
  Heraklion: "Crete",
  "Las Palmas": "Canary Islands, Canaries",
  Tenerife: "Canary Islands, Canaries",
  Faro: "Algarve",
  Málaga: "Costa del Sol",
  Catania: "Sicily",
  Palermo: "Sicily",
  Honolulu: "Hawaii",
  Kahului: "Maui, Hawaii",
  Lisbon: "Lisboa",
  Rome: "Roma",
  Milan: "Milano",
  Venice: "Venezia",
  Munich: "München",
  Cologne: "Köln",
  Vienna: "Wien",
  Geneva: "Genève",
  Brussels: "Bruxelles",
  Copenhagen: "København",
};

/** Countries that people call by their initials. */
const INITIALS: Readonly<Record<string, string>> = { US: "USA", GB: "UK", AE: "UAE" };

function servedAirport(airport: Airport, language: string): OndAirport {
  const { code, country, latitude, longitude, categories } = airport;
  const own = airportNames(airport);
  const cityNames = [own.city, ALSO_CALLED[own.city], INITIALS[country]].filter(Boolean);
  return {
    airportCode: code,
    ...airportNames(airport, language),
    countryCode: country,
    longitude: String(longitude),
    latitude: String(latitude),
    ...(categories.length && { categories: [...categories] }),
    default: { ...own, city: cityNames.join(", ") },
  };
}
