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

/** What people also call a place. The app finds airports by their names in the airline's own language, too, and shows only the others. */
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
  Kahului: "Maui",
};

function servedAirport(airport: Airport, language: string): OndAirport {
  const { code, country, latitude, longitude, categories } = airport;
  const own = airportNames(airport);
  const alsoCalled = ALSO_CALLED[own.city];
  return {
    airportCode: code,
    ...airportNames(airport, language),
    countryCode: country,
    longitude: String(longitude),
    latitude: String(latitude),
    ...(categories.length && { categories: [...categories] }),
    default: alsoCalled ? { ...own, city: `${own.city}, ${alsoCalled}` } : own,
  };
}
