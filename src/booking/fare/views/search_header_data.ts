import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { isThereAndBack } from "#/booking/shared/flights/bound_route";
import type { CalendarDay } from "#/core/dates/calendar_days";

/** The facts about a search in the header of a page of fares. */
export interface SearchHeaderData {
  readonly origin: string;
  readonly destination: string;
  readonly departureDate: CalendarDay | undefined;
  /** The day of the return, only when there is a way back. */
  readonly returnDate: CalendarDay | undefined;
  readonly travellerCount: number;
}

/**
 * The facts about a search. Of a journey there and back people see both ways, of one to several cities the flight that they
 * choose.
 */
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
