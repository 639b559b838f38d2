import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { isThereAndBack } from "#/booking/shared/flights/bound_route";
import type { CalendarDay } from "#/core/dates/calendar_days";

/** What the header of a page of fares tells of the search. */
export interface SearchHeaderData {
  readonly origin: string;
  readonly destination: string;
  readonly departureDate: CalendarDay | undefined;
  /** Only when there is a way back. */
  readonly returnDate: CalendarDay | undefined;
  readonly travellerCount: number;
}

/** Of a journey there and back people see both ways, of one to several cities the flight that they choose. */
export function buildSearchHeaderData(
  { itineraries = [], travelers = [] }: FlightSearchCriteria,
  itineraryIndex: number,
): SearchHeaderData {
  const hasReturn = isThereAndBack(itineraries);
  const flight = itineraries[hasReturn ? 0 : itineraryIndex];
  return {
    origin: flight?.originLocationCode ?? "",
    destination: flight?.destinationLocationCode ?? "",
    departureDate: flight?.departureDate,
    returnDate: hasReturn ? itineraries[1]?.departureDate : undefined,
    travellerCount: travelers.length,
  };
}
