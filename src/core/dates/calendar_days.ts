import * as v from "valibot";

/** A day as people choose it, "2026-03-07": without time and zone. As texts, days can be compared. */
export type CalendarDay = string;

export interface DayParts {
  readonly year: number;
  readonly month: number;
  readonly day: number;
}

export type DayPart = keyof DayParts;

export interface DayRange {
  readonly from: CalendarDay;
  readonly to: CalendarDay;
}

/** The day it is where the phone is. */
export const today = (): CalendarDay => dayOf(new Date());

export const dayOf = (time: Date): CalendarDay =>
  dayFrom({ year: time.getFullYear(), month: time.getMonth() + 1, day: time.getDate() });

export const addDays = (day: CalendarDay, days: number): CalendarDay =>
  new Date(Date.parse(day) + days * 86_400_000).toISOString().slice(0, 10);

/** The days from one day to another. Of times, the rest of their day doesn't count. */
export const daysBetween = (from: CalendarDay | Date, to: CalendarDay | Date): number =>
  Math.trunc((new Date(to).getTime() - new Date(from).getTime()) / 86_400_000);

/** How old somebody is who was born on a day, by the phone's calendar. */
export function ageInYears(day: CalendarDay): number {
  const now = today();
  return partsOf(now).year - partsOf(day).year - (now.slice(5) < day.slice(5) ? 1 : 0);
}

/** The day that a date or date-time text begins with, with or without hyphens. */
export function readCalendarDay(text: unknown): CalendarDay | undefined {
  const [, year, month, day] = /^(\d{4})-?(\d\d)-?(\d\d)/.exec(String(text))?.map(Number) ?? [];
  if (year === undefined || !month || !day || month > 12) return undefined;
  return day <= daysInMonth(year, month) ? dayFrom({ year, month, day }) : undefined;
}

/** A record's field. What is no day counts as absent. */
export const calendarDay = v.optional(v.pipe(v.unknown(), v.transform(readCalendarDay)));

export function partsOf(text: CalendarDay): DayParts {
  const [year = 1, month = 1, day = 1] = text.slice(0, 10).split("-").map(Number);
  return { year, month, day };
}

export function dayFrom({ year, month, day }: DayParts): CalendarDay {
  const digits = (number: number, length: number) => String(number).padStart(length, "0");
  return `${digits(year, 4)}-${digits(month, 2)}-${digits(day, 2)}`;
}

/** Leap years repeat every 400 years. The browser takes years before 100 for others. */
export const daysInMonth = (year: number, month: number): number =>
  new Date(Date.UTC(2000 + (year % 400), month, 0)).getUTCDate();

/** The nearest day that exists and lies within the range. The range's ends may come with a time, which doesn't count. */
export function nearestDay(parts: DayParts, range: DayRange): CalendarDay {
  const day = dayFrom({ ...parts, day: Math.min(parts.day, daysInMonth(parts.year, parts.month)) });
  const [first, last] = [range.from, range.to].map((end) => end.slice(0, 10)) as [CalendarDay, CalendarDay];
  if (day < first) return first;
  if (day > last) return last;
  return day;
}
