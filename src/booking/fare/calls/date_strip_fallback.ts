import type { BookingApiService } from "#/booking/engine/booking_service";
import type { CalendarMatrixResponse } from "#/booking/fare/records/calendar_matrix";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import { isThereAndBack } from "#/booking/shared/flights/bound_route";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { buildCalendarMatrixRequest, fetchCalendarMatrix } from "./calendar_matrix_calls";

/** The engine's warnings that a day can't be booked, the first of them for the whole week. */
const [NOTHING_AROUND, NOTHING_THEN] = [700037, 700066];

interface MatrixInstead {
  readonly matrix: CalendarMatrixResponse;
  /** How many days around the dates searched for the matrix holds. */
  readonly flexibility: number;
}

/**
 * What to offer instead of the strip when its first answer says that the chosen day can't be booked: the matrix of the whole
 * journey, or "nothing" when that doesn't help either.
 */
export async function resolveDateStripFallback(
  service: BookingApiService,
  answer: CalendarMatrixResponse,
  selectedDate: CalendarDay | undefined,
  search: FlightSearchCriteria,
  signal: AbortSignal,
): Promise<MatrixInstead | "nothing" | undefined> {
  const isUnavailable = answer.data.calendar.some(
    ({ departureDate, availabilityStatus }) => availabilityStatus && departureDate === selectedDate,
  );
  const hasNothingAround = warns(answer, NOTHING_AROUND);
  if (!hasNothingAround && !warns(answer, NOTHING_THEN) && !isUnavailable) return undefined;
  const { itineraries = [] } = search;
  // The matrix only knows the way there and back. To several cities, another day of the strip helps.
  if (!isThereAndBack(itineraries)) return hasNothingAround ? "nothing" : undefined;
  const [out, back] = itineraries;
  const flexibility = hasNothingAround ? 7 : 3;
  const dates = { departure: out?.departureDate, return: back?.departureDate };
  const request = buildCalendarMatrixRequest(dates, flexibility, search);
  const matrix = await fetchCalendarMatrix(service, request, signal);
  return warns(matrix, NOTHING_AROUND) ? "nothing" : { matrix, flexibility };
}

const warns = ({ warnings }: CalendarMatrixResponse, wanted: number): boolean =>
  warnings.some(({ code }) => code === wanted);
