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
