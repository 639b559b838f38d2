import type { OndAirport } from "#/travel/airports/airports";
import type { AirportSelection } from "./flight_search";

/** "London, United Kingdom", when both are known. */
const displayOfAirport = ({ city, countryName }: OndAirport): string | undefined =>
  city !== undefined && countryName !== undefined ? `${city}, ${countryName}` : undefined;

export const selectAirport = (airport: OndAirport): AirportSelection => ({
  id: airport.airportCode,
  display: displayOfAirport(airport),
  tag: airport.airportCode,
  countryName: airport.countryName,
  countryCode: airport.countryCode,
  defaultCountryName: airport.default?.countryName ?? airport.countryName,
});
