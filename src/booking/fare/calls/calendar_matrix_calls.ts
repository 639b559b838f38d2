import type { BookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { CalendarDay } from "#/core/dates/calendar_days";

/** The days around which a matrix is wanted. A journey one way has no return. */
export interface CalendarDatePair {
  readonly departure: CalendarDay | undefined;
  readonly return?: CalendarDay | undefined;
}

/** The query of the call. */
export type CalendarMatrixRequest = Readonly<Record<string, string | undefined>>;

export function buildCalendarMatrixRequest(
  dates: CalendarDatePair,
  flexibility: number,
  { itineraries, commercialFareFamilies, promotionCode, travelers = [] }: FlightSearchCriteria,
): CalendarMatrixRequest {
  const types = travelers.map(({ passengerTypeCode = "" }) => passengerTypeCode);
  const counted = [...new Set(types)].map(
    (type) => `${types.filter((other) => other === type).length}${type}`,
  );
  return {
    departureDate: dates.departure,
    originLocationCode: itineraries?.[0]?.originLocationCode,
    destinationLocationCode: itineraries?.[0]?.destinationLocationCode,
    returnDate: dates.return,
    commercialFareFamilies: commercialFareFamilies?.join(","),
    promotionCode: promotionCode || undefined,
    flexibility: String(flexibility),
    travelers: counted.join(","),
  };
}

/** The prices of pairs of days. */
export async function fetchCalendarMatrix(
  service: BookingApiService,
  request: CalendarMatrixRequest,
  signal?: AbortSignal,
): Promise<CalendarMatrixResponse> {
  const call = { query: request, decoder: CalendarMatrixResponse, signal };
  return (await service.call(EngineAddresses.calendarMatrix, call)).body;
}
