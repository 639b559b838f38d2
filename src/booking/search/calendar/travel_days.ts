import type { CalendarDay } from "#/booking/model/calendar_day";
import type { TravelDateRange } from "#/booking/search/records/flight_search";
import { dayFrom } from "#/design/forms/wheels/calendar_days";

/** Where the phone is. */
export function today(): CalendarDay {
  const now = new Date();
  return dayFrom({ year: now.getFullYear(), month: now.getMonth() + 1, day: now.getDate() });
}

export const addDays = (day: CalendarDay, days: number): CalendarDay =>
  new Date(Date.parse(day) + days * 86_400_000).toISOString().slice(0, 10);

/** What people choose in a calendar: the departure, and the return if they were asked for it. */
export type PickedDays = readonly [departure: CalendarDay | undefined, back?: CalendarDay | undefined];

/**
 * The dates of a search after a choice. Without a new return the old one stays, unless the journey begins after it: then it
 * is a week later.
 */
export function applyTravelDates(dates: TravelDateRange, [departure, back]: PickedDays): TravelDateRange {
  const { dateFrom, dateUntil } = dates;
  if (back) return { dateFrom: departure ?? dateFrom, dateUntil: back };
  if (!departure) return dates;
  const isKept = dateUntil !== undefined && dateUntil >= departure;
  return { dateFrom: departure, dateUntil: isKept ? dateUntil : addDays(departure, 7) };
}

/** A day that has gone by, in a link or in a form left open overnight, was never chosen. */
export function withoutPastDays({ dateFrom, dateUntil }: TravelDateRange, now = today()): TravelDateRange {
  const isAhead = (day: CalendarDay | undefined) => day !== undefined && day >= now;
  return {
    ...(isAhead(dateFrom) && { dateFrom }),
    ...(isAhead(dateUntil) && { dateUntil }),
  };
}
