/** A day as forms keep it: "2025-03-07". As texts, days can be compared. */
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

/** The nearest day that exists and lies within the range. Its ends may come with a time, which doesn't count. */
export function nearestDay(parts: DayParts, range: DayRange): CalendarDay {
  const day = dayFrom({ ...parts, day: Math.min(parts.day, daysInMonth(parts.year, parts.month)) });
  const [first, last] = [range.from, range.to].map((end) => end.slice(0, 10)) as [CalendarDay, CalendarDay];
  if (day < first) return first;
  if (day > last) return last;
  return day;
}
