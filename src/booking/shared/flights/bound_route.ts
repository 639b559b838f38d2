import type { FlightSearchCriteria, SearchItinerary } from "#/booking/model/entry_request";

/**
 * Whether a journey goes one way, or there and back on the same route. On any other journey, "there" and "back" say nothing.
 */
export const isThereAndBack = ([there, back, ...others]: readonly SearchItinerary[]): boolean =>
  !others.length &&
  (!back ||
    (back.originLocationCode === there?.destinationLocationCode &&
      back.destinationLocationCode === there?.originLocationCode));

/** The route of a direction, as in "LHR – HND". Only a journey to several cities has any. */
export function boundRoute(
  { itineraries = [] }: FlightSearchCriteria,
  itineraryIndex: number,
): string | undefined {
  const { originLocationCode = "", destinationLocationCode = "" } = itineraries[itineraryIndex] ?? {};
  return isThereAndBack(itineraries) ? undefined : `${originLocationCode} – ${destinationLocationCode}`;
}
