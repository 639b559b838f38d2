import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import { createServiceClient } from "#/core/http/api_services";
import {
  type FlightStatusQuery,
  type FlightStatusResponse,
  type FlightStatusResult,
  fetchGateAndBaggageDetails,
} from "#/trips/store/flight_status";

/**
 * How flights stand is known from yesterday to three days ahead. A form may have been open for so long that the day chosen lies before
 * that: then it comes first.
 */
export function flightStatusDays(chosen = today()): CalendarDay[] {
  const yesterday = addDays(today(), -1);
  const [first = yesterday] = [chosen, yesterday].sort();
  return [0, 1, 2, 3, 4].map((days) => addDays(first, days));
}

/** The query for a flight number. The service takes digits only, at least three: "ZQ85" is "085". */
export const flightNumberQuery = (text: string): FlightStatusQuery => ({
  carrierCode: "ZQ",
  flightNo: text.replace(/[a-z]+/gi, "").padStart(3, "0"),
});

/** An answer tells by this id which day it is about. */
const idOf = (days: readonly CalendarDay[], day: CalendarDay): string => String(days.indexOf(day) + 1);

/** Asks for some of the days of a search, as a rule for all of them at once. */
export const fetchFlightStatusWindow = (
  query: FlightStatusQuery,
  days: readonly CalendarDay[],
  { only = days, signal }: { only?: readonly CalendarDay[]; signal: AbortSignal },
): Promise<FlightStatusResponse> =>
  fetchGateAndBaggageDetails(
    createServiceClient("mobile"),
    only.map((day) => ({ ...query, id: idOf(days, day), stad: day })),
    signal,
  );

export const resultOf = (
  { response }: FlightStatusResponse,
  days: readonly CalendarDay[],
  day: CalendarDay,
): FlightStatusResult | undefined => response?.find(({ id }) => id === idOf(days, day));
