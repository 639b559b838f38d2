const DURATION =
  /^P(?:(\d+)Y)?(?:(\d+)M)?(?:(\d+)W)?(?:(\d+)D)?(?:T(?=\d)(?:(\d+)H)?(?:(\d+)M)?(?:(\d+(?:\.\d+)?)S)?)?$/;

const SECOND = 1000;
const HOUR = 3600 * SECOND;
const DAY = 24 * HOUR;

const partsOf = (duration: string) => (duration === "P" ? null : DURATION.exec(duration));

export const isDuration = (text: string): boolean => partsOf(text) !== null;

/** A time after an ISO 8601 duration such as "P1M" or "PT12H". Throws when the text is none. */
export function addDuration(time: Date, duration: string): Date {
  const parts = partsOf(duration);
  if (!parts) throw new Error(`"${duration}" is no duration`);
  const [years, months, weeks, days, hours, minutes, seconds] = parts
    .slice(1)
    .map((part) => Number(part ?? 0)) as [number, number, number, number, number, number, number];
  const elapsed = (weeks * 7 + days) * DAY + hours * HOUR + minutes * 60 * SECOND + seconds * SECOND;
  return new Date(addMonths(time, years * 12 + months).getTime() + elapsed);
}

/** Whether a time isn't longer ago than a duration. What was noted while the clock was ahead isn't recent. */
export function isRecent(time: Date, duration: string): boolean {
  const end = addDuration(time, duration);
  const now = new Date();
  return time <= now && now <= end;
}

/** Adds months by the calendar: a month after 31 January is the last day of February. */
function addMonths(time: Date, months: number): Date {
  const result = new Date(time);
  result.setMonth(result.getMonth() + months);
  if (result.getDate() !== time.getDate()) result.setDate(0);
  return result;
}
