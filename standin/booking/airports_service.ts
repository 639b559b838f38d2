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

function servedAirport(airport: Airport, language: string): OndAirport {
  const { code, country, latitude, longitude, categories } = airport;
  return {
    airportCode: code,
    ...airportNames(airport, language),
    countryCode: country,
    longitude: String(longitude),
    latitude: String(latitude),
    ...(categories.length && { categories: [...categories] }),
    default: airportNames(airport),
  };
}
