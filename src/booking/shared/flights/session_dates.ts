import type { CalendarDay } from "#/core/dates/calendar_days";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { localeOfTag } from "#/core/locale_names";
import {
  type BookingSessionLocale,
  resolveTranslationKeyVariant,
  translateOrFallback,
} from "#/design/base/texts/translation_helpers";

/** A time by the clock of the airport, whatever that of the phone says. */
export const formatAirportTime = (dateTime: string | undefined): string =>
  formatDateWithPattern(parseApiDateTime(dateTime, { stripZone: true }), "HH:mm");

/** A day as people write it where they book. The pattern is a text of its own, `patternKey`. */
export function formatSessionDate(
  date: string | undefined,
  session: BookingSessionLocale,
  patternKey: string,
  usualPattern: string,
): string {
  const pattern = translateOrFallback(resolveTranslationKeyVariant(session, patternKey), usualPattern);
  const locale = session.language && localeOfTag(session.language);
  return formatDateWithPattern(parseApiDateTime(date, { stripZone: true }), pattern, locale);
}

/** The days of a journey. Without a way back there is one. */
interface JourneyDays {
  readonly departureDate: CalendarDay | undefined;
  readonly returnDate: CalendarDay | undefined;
}

/** The days of a journey, as in "Mon, 1 Mar - Wed, 10 Mar 2027". The first year is left out when it is the same. */
export function formatHeaderDates(
  { departureDate, returnDate }: JourneyDays,
  session: BookingSessionLocale,
): string {
  const long = (day: string | undefined) =>
    formatSessionDate(day, session, "booking_fare_selection_header_date_format", "E, d MMM yyyy");
  if (!returnDate) return long(departureDate);
  const isSameYear = departureDate?.slice(0, 4) === returnDate.slice(0, 4);
  const departure = isSameYear
    ? formatSessionDate(departureDate, session, "booking_fare_selection_header_date_format_short", "E, d MMM")
    : long(departureDate);
  return `${departure} - ${long(returnDate)}`;
}
