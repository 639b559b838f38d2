import type { CalendarDay } from "#/booking/model/calendar_day";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";

/** What the header of a page of fares tells of the search. */
export interface SearchHeaderData {
  readonly origin: string;
  readonly destination: string;
  readonly departureDate: CalendarDay | undefined;
  /** Only when there is a way back. */
  readonly returnDate: CalendarDay | undefined;
  readonly travellerCount: number;
}

export function buildSearchHeaderData({
  itineraries = [],
  travelers = [],
}: FlightSearchCriteria): SearchHeaderData {
  const [first, ...others] = itineraries;
  return {
    origin: first?.originLocationCode ?? "",
    destination: first?.destinationLocationCode ?? "",
    departureDate: first?.departureDate,
    returnDate: others.at(-1)?.departureDate,
    travellerCount: travelers.length,
  };
}
