import type { CalendarDatePair } from "#/booking/fare/calls/calendar_matrix_calls";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import { addDays, today } from "#/core/dates/calendar_days";

/** The prices around a pair of days. */
export interface CalendarMatrix {
  readonly dates: CalendarDatePair;
  readonly cells: readonly CalendarMatrixCell[];
  readonly dictionaries: BookingDictionaries | undefined;
}

/** Where people go from a window: to earlier or later departures, or returns. */
export interface WindowShift {
  readonly later: boolean;
  readonly departureAxis: boolean;
}

/** The window beside another one, without a gap between them. */
export function shiftedDates(
  dates: CalendarDatePair,
  { later, departureAxis }: WindowShift,
  flexibility: number,
): CalendarDatePair {
  const axis = departureAxis ? "departure" : "return";
  const days = (2 * flexibility + 1) * (later ? 1 : -1);
  const day = dates[axis];
  return { ...dates, [axis]: day && addDays(day, days) };
}

/** Nobody leaves today or earlier, nor after the way back. */
export function isValidWindow(
  { departure, return: back }: CalendarDatePair,
  departureAxis: boolean,
): boolean {
  if (!departure) return true;
  const isInOrder = !back || departure <= back;
  return isInOrder && (!departureAxis || departure > today());
}

export const cellWithDates = (
  cells: readonly CalendarMatrixCell[],
  dates: CalendarDatePair,
): CalendarMatrixCell | undefined =>
  cells.find((cell) => cell.departureDate === dates.departure && cell.returnDate === dates.return);
