import type { RouteSelection } from "#/travel/searches/flight_search";

const AIRPORTS = ["LHR", "BHD", "GLA", "ABZ", "EDI", "NCL", "BHX", "MAN", "QQM"];

/** Whether a route touches the United Kingdom: only there, teenagers travel as such. */
export const touchesUnitedKingdom = ({ depart, arrival }: RouteSelection): boolean =>
  [depart, arrival].some((airport) => AIRPORTS.includes(airport?.tag ?? ""));
