import { type CalendarDay, readCalendarDay } from "./calendar_days";
import { formatParsedDateText } from "./date_texts";

const MONTHS = ["jan", "feb", "mar", "apr", "may", "jun", "jul", "aug", "sep", "oct", "nov", "dec"];

const DAY_FIRST = /^(\d{1,2})([/.\- ])(\d{1,2})\2(\d{4})$/;
const YEAR_FIRST = /^(\d{4})([/.-])(\d{1,2})\2(\d{1,2})$/;
const WITH_NAME = /^(\d{1,2}) ([a-z]{3}) (\d{4})$/i;

/** The day of a date as forms have written it over the years, such as "31.12.1990". Nothing when it is none. */
function normalizeFormDate(text: string): CalendarDay | undefined {
  const written = text.trim();
  const [, first, sign = "", second, lastYear] = DAY_FIRST.exec(written) ?? [];
  // Slashes and hyphens may stand in an American date, too. Where both readings make sense, the day comes first.
  if (first)
    return (
      dayOf(lastYear, second, first) ?? ("/-".includes(sign) ? dayOf(lastYear, first, second) : undefined)
    );
  const [, firstYear, , month, day] = YEAR_FIRST.exec(written) ?? [];
  if (firstYear) return dayOf(firstYear, month, day);
  const [, namedDay, name = "", year] = WITH_NAME.exec(written) ?? [];
  return dayOf(year, String(MONTHS.indexOf(name.toLowerCase()) + 1), namedDay);
}

const dayOf = (year = "", month = "", day = ""): CalendarDay | undefined =>
  readCalendarDay(`${year}-${month.padStart(2, "0")}-${day.padStart(2, "0")}`);

/** A stored date as a day. What nothing can read stays as it is: it is shown like that and goes back unchanged. */
export const readFormDate = (text: string | null | undefined): CalendarDay | string =>
  readCalendarDay(text) ?? normalizeFormDate(text ?? "") ?? text ?? "";

/** A stored date for people to read. */
export function formatFormDate(text: string | null | undefined, pattern: string): string {
  const day = readFormDate(text);
  return formatParsedDateText(day, pattern) || day;
}
