import type { BookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import { type FlightSearchCriteria, withItineraryDate } from "#/booking/model/entry_request";
import { FlightSearchResponse } from "#/booking/model/flight_search_response";
import type { CalendarDay } from "#/core/dates/calendar_days";

/** A search for the flights, or the prices, of one bound. */
export interface FlightSearchRequest {
  readonly itineraries?:
    | readonly {
        readonly originLocationCode?: string | undefined;
        readonly destinationLocationCode?: string | undefined;
        readonly departureDate?: CalendarDay | undefined;
        readonly isRequestedBound: boolean;
      }[]
    | undefined;
  readonly commercialFareFamilies?: readonly string[] | undefined;
  readonly travelers?: readonly { readonly passengerTypeCode?: string | undefined }[] | undefined;
  readonly promotionCode?: string | undefined;
  /** The id of the fare chosen for the bound before. */
  readonly selectedBoundId?: string | undefined;
}

export const buildFlightSearchRequest = (
  { itineraries, commercialFareFamilies, travelers, promotionCode }: FlightSearchCriteria,
  itineraryIndex: number,
  previousBoundId: string | undefined,
): FlightSearchRequest => ({
  itineraries: itineraries?.map(({ originLocationCode, destinationLocationCode, departureDate }, index) => ({
    originLocationCode,
    destinationLocationCode,
    departureDate,
    isRequestedBound: index === itineraryIndex,
  })),
  commercialFareFamilies,
  travelers: travelers?.map(({ passengerTypeCode }) => ({ passengerTypeCode })),
  promotionCode: promotionCode || undefined,
  selectedBoundId: previousBoundId,
});

/** The search for the prices around another day than the one searched for. */
export const buildDateStripRequest = (
  criteria: FlightSearchCriteria,
  itineraryIndex: number,
  date: CalendarDay | undefined,
  previousBoundId: string | undefined,
): FlightSearchRequest =>
  buildFlightSearchRequest(
    withItineraryDate(criteria, date, itineraryIndex),
    itineraryIndex,
    previousBoundId,
  );

export async function searchBookingFlights(
  service: BookingApiService,
  request: FlightSearchRequest,
  signal?: AbortSignal,
): Promise<FlightSearchResponse> {
  const call = {
    method: "post",
    changes: undefined,
    body: request,
    decoder: FlightSearchResponse,
    signal,
  } as const;
  return (await service.call(EngineAddresses.flightSearch, call)).body;
}

/** Fetches the lowest price of each of the seven days around the one asked for. */
export async function searchBookingFlightCalendar(
  service: BookingApiService,
  request: FlightSearchRequest,
  signal?: AbortSignal,
): Promise<CalendarMatrixResponse> {
  const call = {
    method: "post",
    changes: undefined,
    body: request,
    decoder: CalendarMatrixResponse,
    signal,
  } as const;
  return (await service.call(EngineAddresses.flightCalendar, call)).body;
}
