import * as v from "valibot";

/** A day as people choose it, "2026-03-07": without time and zone. */
export type CalendarDay = string;

/** The day that a date or date-time text begins with, with or without hyphens. */
export function readCalendarDay(text: unknown): CalendarDay | undefined {
  const [, year, month, day] = /^(\d{4})-?(\d\d)-?(\d\d)/.exec(String(text)) ?? [];
  const time = new Date(Date.UTC(Number(year), Number(month) - 1, Number(day)));
  const exists = time.getUTCMonth() + 1 === Number(month) && time.getUTCDate() === Number(day);
  return exists ? `${year}-${month}-${day}` : undefined;
}

/** A record's field. What is no day counts as absent. */
export const calendarDay = v.optional(v.pipe(v.unknown(), v.transform(readCalendarDay)));
