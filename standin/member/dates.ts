import { chance } from "../timetable/chance";

/** A day some years from today, or another day of that year. */
export function yearsFromToday(years: number, other: { month?: number; day?: number } = {}): Date {
  const today = new Date();
  const { month = today.getMonth() + 1, day = today.getDate() } = other;
  return new Date(today.getFullYear() + years, month - 1, day);
}

export const isoDate = (date: Date): string =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, "0"))
    .join("-");

/** "20250307", as the member service writes dates. */
export const compactDate = (date: Date): string => isoDate(date).replaceAll("-", "");

/** The day of a member service's date, which may have a time behind it, as others write it. */
export const isoOfCompact = (date: string | null | undefined): string | undefined =>
  date?.replace(/^(....)(..)(..).*$/, "$1-$2-$3");

/** Some time of a day at which people are up: always the same for the same thing. */
export const daytimeOf = (day: number, what: string): number =>
  new Date(day).setHours(8 + chance(`hour ${what}`) * 13, chance(`minute ${what}`) * 60);
