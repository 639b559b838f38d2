import type { CalendarDay } from "#/core/dates/calendar_days";
import { tagOfLocale } from "#/core/locale_names";
import { currentLocale, translate } from "#/toolkit/translations";
import type { CalendarDayState } from "./date_selection_ctrl";

interface DayFacts {
  readonly price: string | undefined;
  readonly currency: string;
  readonly holiday: string | undefined;
}

const places: Partial<Record<CalendarDayState, readonly string[]>> = {
  single: ["book_flight_time_depart"],
  start: ["book_flight_time_depart"],
  double: ["book_flight_time_depart", "book_flight_time_return"],
  end: ["book_flight_time_return"],
};

let written: { locale: string; format: Intl.DateTimeFormat; days: Map<CalendarDay, string> } | undefined;

/** A whole date in words. A year has many days, and new prices draw them all again: so each is written once a language. */
function fullDate(day: CalendarDay): string {
  const locale = currentLocale();
  if (written?.locale !== locale) {
    const format = new Intl.DateTimeFormat(tagOfLocale(locale), { dateStyle: "full", timeZone: "UTC" });
    written = { locale, format, days: new Map() };
  }
  const text = written.days.get(day) ?? written.format.format(Date.parse(day));
  written.days.set(day, text);
  return text;
}

/** The name of a day for screen readers: "Saturday, 7 March 2026, GBP 412, Departure". */
export function dayName(day: CalendarDay, state: CalendarDayState, facts: DayFacts): string {
  const { price, currency, holiday } = facts;
  const place = places[state]?.map((key) => translate(key)) ?? [];
  const cost = price && `${currency} ${price}`;
  return [fullDate(day), cost, holiday, ...place].filter(Boolean).join(", ");
}
