import type { BookingApiService } from "#/booking/engine/booking_service";
import type { DateStripDays, DateStripState } from "#/booking/fare/records/date_strip";
import { appendLaterDates, type DateLimits, prependEarlierDates } from "#/booking/fare/rules/date_strip_days";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { resolveDateStripFallback } from "./date_strip_fallback";
import { buildDateStripRequest, searchBookingFlightCalendar } from "./flight_search_calls";

interface WantedDays {
  readonly search: FlightSearchCriteria;
  readonly itineraryIndex: number;
  readonly previousBoundId: string | undefined;
  /** The day in the middle of those that the answer holds. */
  readonly date: CalendarDay | undefined;
  /** Whether the new days come after those shown. */
  readonly later: boolean;
  readonly limits: DateLimits;
}

/**
 * Loads a strip with more days than before. The first answer may bring the matrix of the whole journey instead. Whatever fails,
 * the days received stay.
 */
export async function loadStripDays(
  service: BookingApiService,
  { cells, dictionaries }: DateStripState,
  { search, itineraryIndex, previousBoundId, date, later, limits }: WantedDays,
  signal: AbortSignal,
): Promise<DateStripState> {
  let days: DateStripDays = { cells, dictionaries };
  try {
    const request = buildDateStripRequest(search, itineraryIndex, date, previousBoundId);
    const answer = await searchBookingFlightCalendar(service, request, signal);
    const merge = later ? appendLaterDates : prependEarlierDates;
    days = {
      cells: merge(cells, answer.data.calendar, limits),
      dictionaries: withCurrenciesOf(dictionaries, answer.dictionaries),
    };
    const instead = cells.length
      ? undefined
      : await resolveDateStripFallback(service, answer, date, search, signal);
    if (instead === "nothing") return { kind: "failed", ...days };
    return instead ? { kind: "matrix", ...days, ...instead } : { kind: "loaded", ...days };
  } catch (error) {
    return { kind: "failed", ...days, error };
  }
}

/** The prices of the days before need their currencies, which the next answer may lack. */
const withCurrenciesOf = (
  before: BookingDictionaries | undefined,
  next: BookingDictionaries | undefined,
): BookingDictionaries => ({ ...next, currency: { ...before?.currency, ...next?.currency } });
