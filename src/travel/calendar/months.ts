import { type CalendarDay, type DayParts, dayFrom, daysInMonth, partsOf } from "#/core/dates/calendar_days";

/** A week from Sunday to Saturday. Days of the months around are left out. */
export type Week = readonly (CalendarDay | undefined)[];

export interface Month extends Omit<DayParts, "day"> {
  /** The month's first day. */
  readonly firstDay: CalendarDay;
  readonly weeks: readonly Week[];
}

/** All months that some of these days lie in. */
export function monthsBetween(first: CalendarDay, last: CalendarDay): readonly Month[] {
  const { year, month } = partsOf(first);
  const end = partsOf(last);
  const count = (end.year - year) * 12 + end.month - month + 1;
  return Array.from({ length: Math.max(count, 1) }, (_, place) => {
    const months = month - 1 + place;
    return monthOf(year + Math.floor(months / 12), (months % 12) + 1);
  });
}

function monthOf(year: number, month: number): Month {
  const firstDay = dayFrom({ year, month, day: 1 });
  const before = new Date(firstDay).getUTCDay();
  const days = daysInMonth(year, month);
  const weeks = Array.from({ length: Math.ceil((before + days) / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, column) => {
      const day = week * 7 + column - before + 1;
      return day >= 1 && day <= days ? dayFrom({ year, month, day }) : undefined;
    }),
  );
  return { year, month, firstDay, weeks };
}

export const isSameMonth = (one: CalendarDay, other: CalendarDay): boolean =>
  one.slice(0, 7) === other.slice(0, 7);
