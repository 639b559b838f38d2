import type { OndAirport, OndAirportsResponse } from "./airports";

/** Airports by how people get there. */
export interface OndAirportGroups {
  /** The airports of the airline's own network. */
  readonly zqFlight: Required<OndAirportsResponse>;
  /** The airports that only its partners fly to. */
  readonly codeShare: Required<OndAirportsResponse>;
}

type Category = "redemption" | "revenue" | "multicity";

const has = ({ categories }: OndAirport, category: Category): boolean =>
  categories?.includes(category) ?? false;

const keepAirports = (
  { origins = [], destinations = [] }: OndAirportsResponse,
  isKept: (airport: OndAirport) => boolean,
): Required<OndAirportsResponse> => ({
  origins: origins.filter(isKept),
  destinations: destinations.filter(isKept),
});

/** The airports of a category in new lists, their order kept. */
export const filterOndAirportsByCategory = (
  airports: OndAirportsResponse,
  category: Category,
): Required<OndAirportsResponse> => keepAirports(airports, (airport) => has(airport, category));

/** Whether only the airline's partners fly to an airport: nobody gets there for points. */
export const isOfPartners = (airport: OndAirport): boolean =>
  has(airport, "revenue") && !has(airport, "redemption");

export const splitOndAirportsByCategory = (airports: OndAirportsResponse): OndAirportGroups => ({
  zqFlight: filterOndAirportsByCategory(airports, "redemption"),
  codeShare: keepAirports(airports, isOfPartners),
});
