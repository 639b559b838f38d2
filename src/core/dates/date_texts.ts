import { UTCDate } from "@date-fns/utc";
import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { logDebug } from "#/core/report/app_log";
import { currentLocale } from "#/toolkit/translations";
import { dateLocale } from "./date_locales";

/** A date in a Unicode date pattern ("EEE, dd MMM"), in the app's language or a given one ("fr_FR"). */
export function formatDateWithPattern(
  date: Date | null | undefined,
  pattern: string,
  locale = currentLocale(),
): string {
  if (!date) return "";
  return format(date, inOwnWay(pattern, locale), {
    locale: dateLocale(locale),
    // Patterns may come from translations. "YYYY" and "D" are rarely meant, but no reason to fail.
    useAdditionalWeekYearTokens: true,
    useAdditionalDayOfYearTokens: true,
  });
}

const HALF_DAY_CLOCK = /hh?:mm a/;

/**
 * A pattern as people of a language write it: "3:15 PM" is "15:15" in French, and wherever else nobody says AM and PM. French
 * has neither a comma after the day of the week nor a zero before that of the month, and counts the first: "ven. 1er janv.".
 */
function inOwnWay(pattern: string, locale: string): string {
  const days = locale.startsWith("fr")
    ? pattern.replace(/^(E+),/, "$1").replace(/dd? MMM/, "do MMM")
    : pattern;
  return HALF_DAY_CLOCK.test(days) && !countsHalfDays(locale) ? days.replace(HALF_DAY_CLOCK, "HH:mm") : days;
}

const halfDays = new Map<string, boolean>();

function countsHalfDays(locale: string): boolean {
  const [language = ""] = locale.split("_");
  // British clocks have 24 hours, but their readers know what English patterns mean.
  const counts =
    halfDays.get(language) ??
    (language === "en" ||
      new Intl.DateTimeFormat(language, { hour: "numeric" }).resolvedOptions().hour12 === true);
  halfDays.set(language, counts);
  return counts;
}

/**
 * Reads a date or time of a service, in ISO 8601. Nothing when it is none.
 *
 * With `stripZone` the digits count as they stand, whatever zone follows them: the clock at the airport, the same
 * on every phone. Such a value is for showing. What is compared with now must be read without it: then a text with
 * a zone is that instant, shown in UTC, and one without is the phone's own time.
 */
export function parseApiDateTime(
  text: string | null | undefined,
  { stripZone = false } = {},
): Date | undefined {
  if (!text) return undefined;
  const iso = readIsoText(text);
  if (!iso) logDebug("toDateTime:", new Error("Invalid date format"));
  if (!iso || stripZone) return iso && wallClock(iso.digits);
  return iso.zone
    ? new UTCDate(Date.parse(iso.digits + iso.fraction + iso.zone))
    : new Date(iso.digits + iso.fraction);
}

/** Formats a date text. Without a zone its digits are shown as they stand, with one it is shown in UTC. */
export function formatParsedDateText(text: string | null | undefined, pattern: string): string {
  return formatDateTextWithOffset(text, pattern);
}

/** Formats a date text that is moved by whole calendar days. */
export function formatDateTextWithOffset(
  text: string | null | undefined,
  pattern: string,
  dayOffset = 0,
): string {
  const iso = text ? readIsoText(text) : undefined;
  return iso ? formatDateWithPattern(addDays(wallClock(iso.digits, iso.zone), dayOffset), pattern) : "";
}

/** A moment as the phone's clock shows it. Without this, a moment that a service has told is written in UTC. */
export const onPhoneClock = (moment: Date | undefined): Date | undefined =>
  moment && new Date(moment.getTime());

/** Formats the text of a moment, such as that of an order or a message, by the phone's own clock. Empty when it is none. */
export const formatMomentText = (text: string | null | undefined, pattern: string): string =>
  formatDateWithPattern(onPhoneClock(parseApiDateTime(text)), pattern);

/** A time as it stands on a clock. An ordinary date would move one that the phone's own zone skips when its clocks change. */
const wallClock = (digits: string, zone = "Z"): Date => new UTCDate(Date.parse(digits + zone));

const ISO_TEXT =
  /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ]([01]\d|2[0-4])(?::?([0-5]\d)(?::?([0-5]\d)(?:[.,](\d+))?)?)?)?\s?(?:(z)|([+-]\d\d):?(\d\d)?)?$/i;

interface IsoText {
  /** Date and time to the second. */
  readonly digits: string;
  readonly fraction: string;
  readonly zone?: string;
}

function readIsoText(text: string): IsoText | undefined {
  const parts = ISO_TEXT.exec(text.trim());
  if (!parts) return undefined;
  const [
    ,
    year,
    month,
    day,
    hour = "00",
    minute = "00",
    second = "00",
    fraction = "0",
    z,
    hours,
    minutes = "00",
  ] = parts;
  const date = `${year}-${month}-${day}`;
  const digits = `${date}T${hour}:${minute}:${second}`;
  const zone = z ? "Z" : hours && `${hours}:${minutes}`;
  // The browser takes 30 February for 1 March, and finds neither 24:30 nor a zone of +99:00.
  if (new Date(date).getUTCDate() !== Number(day)) return undefined;
  if (Number.isNaN(Date.parse(digits + (zone ?? "Z")))) return undefined;
  return { digits, fraction: `.${fraction.slice(0, 3)}`, zone };
}
