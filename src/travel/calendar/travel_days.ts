import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import type { TravelDateRange } from "#/travel/searches/flight_search";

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

/** Travel dates without days that have gone by: one in a link, or in a form left open overnight, was never chosen. */
export function withoutPastDays({ dateFrom, dateUntil }: TravelDateRange): TravelDateRange {
  const now = today();
  const isAhead = (day: CalendarDay | undefined) => day !== undefined && day >= now;
  return {
    ...(isAhead(dateFrom) && { dateFrom }),
    ...(isAhead(dateUntil) && { dateUntil }),
  };
}
