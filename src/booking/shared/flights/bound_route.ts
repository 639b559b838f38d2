import type { FlightSearchCriteria, SearchItinerary } from "#/booking/model/entry_request";

/** Two flights on the same route. On any other journey, "there" and "back" say nothing. */
export const isThereAndBack = ([there, back, ...others]: readonly SearchItinerary[]): boolean =>
  !others.length &&
  (!back ||
    (back.originLocationCode === there?.destinationLocationCode &&
      back.destinationLocationCode === there?.originLocationCode));

/** "LHR – HND", on a journey to several cities. */
export function boundRoute(
  { itineraries = [] }: FlightSearchCriteria,
  itineraryIndex: number,
): string | undefined {
  const { originLocationCode = "", destinationLocationCode = "" } = itineraries[itineraryIndex] ?? {};
  return isThereAndBack(itineraries) ? undefined : `${originLocationCode} – ${destinationLocationCode}`;
}
