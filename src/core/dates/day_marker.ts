import { daysBetween, readCalendarDay } from "./calendar_days";

/** "+1" for an arrival on the day after the departure, each by the calendar of its airport; else nothing. */
export function dayMarker(departure: string | undefined, arrival: string | undefined): string {
  const [from, to] = [departure, arrival].map(readCalendarDay);
  return signedDays(from && to ? daysBetween(from, to) : 0);
}

/** Days as people read them beside a time: "+1", or "-1" for those who arrive the day before, eastwards across the Pacific. */
export function signedDays(days = 0): string {
  if (!days) return "";
  return days > 0 ? `+${days}` : String(days);
}
