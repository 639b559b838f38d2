import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import type { SearchItinerary } from "#/booking/model/entry_request";
import { addDays, type CalendarDay, daysBetween, today } from "#/core/dates/calendar_days";

const REACH = 30;

/** The bound that a strip belongs to. */
export interface StripBound {
  readonly itineraries: readonly SearchItinerary[];
  readonly itineraryIndex: number;
  /** The day searched for first: the strip reaches 30 days to both sides of it. */
  readonly requestedDate: CalendarDay | undefined;
}

export interface DateLimits {
  readonly earliest: CalendarDay;
  readonly latest: CalendarDay | undefined;
}

/** The days that can be chosen: from the journey before on, and up to the next one. */
export function dateStripLimits({ itineraries, itineraryIndex, requestedDate }: StripBound): DateLimits {
  const dayOf = (index: number) => itineraries[index]?.departureDate;
  const inReach = (days: number) => requestedDate && addDays(requestedDate, days);
  const now = today();
  // The phone may be a day ahead of the airport.
  const first = requestedDate && requestedDate < now ? requestedDate : now;
  const lower = [first, dayOf(itineraryIndex - 1), inReach(-REACH)].filter((day) => day !== undefined);
  const upper = [dayOf(itineraryIndex + 1), inReach(REACH)].filter((day) => day !== undefined);
  return { earliest: lower.sort().at(-1) as CalendarDay, latest: upper.sort()[0] };
}

/** The days shown, and those of an answer that lie after them. */
export const appendLaterDates = (
  shown: readonly CalendarMatrixCell[],
  answered: readonly CalendarMatrixCell[],
  limits: DateLimits,
): readonly CalendarMatrixCell[] => {
  const last = shown.at(-1)?.departureDate;
  return [
    ...shown,
    ...daysWithin(answered, limits).filter(({ departureDate = "" }) => !last || departureDate > last),
  ];
};

/** The days of an answer that lie before those shown, and those shown. */
export const prependEarlierDates = (
  shown: readonly CalendarMatrixCell[],
  answered: readonly CalendarMatrixCell[],
  limits: DateLimits,
): readonly CalendarMatrixCell[] => {
  const first = shown[0]?.departureDate;
  return [
    ...daysWithin(answered, limits).filter(({ departureDate = "" }) => !first || departureDate < first),
    ...shown,
  ];
};

export const daysWithin = (
  cells: readonly CalendarMatrixCell[],
  { earliest, latest }: DateLimits,
): readonly CalendarMatrixCell[] =>
  cells.filter(
    ({ departureDate }) => departureDate && departureDate >= earliest && (!latest || departureDate <= latest),
  );

/**
 * The day to ask for when people go beyond an end of the strip. An answer holds the three days on each side of it. Nothing
 * when the strip ends there.
 */
export function nextStripCentreDate(
  bound: StripBound,
  edge: CalendarDay,
  later: boolean,
): CalendarDay | undefined {
  const { earliest, latest } = dateStripLimits(bound);
  const limit = later ? latest : earliest;
  const direction = later ? 1 : -1;
  const left = limit === undefined ? Number.POSITIVE_INFINITY : daysBetween(edge, limit) * direction;
  if (left <= 0) return undefined;
  return addDays(edge, (left >= 7 ? 4 : left - 3) * direction);
}
