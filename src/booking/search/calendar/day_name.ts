import { tagOfLocale } from "../../../core/locale_names";
import { currentLocale, translate } from "../../../toolkit/translations";
import type { CalendarDay } from "../../model/calendar_day";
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

let format: { readonly locale: string; readonly dates: Intl.DateTimeFormat } | undefined;

/** A year has many days, so the format is made once a language. */
function dateFormat(): Intl.DateTimeFormat {
  const locale = currentLocale();
  if (format?.locale !== locale) {
    const dates = new Intl.DateTimeFormat(tagOfLocale(locale), { dateStyle: "full", timeZone: "UTC" });
    format = { locale, dates };
  }
  return format.dates;
}

/** What a screen reader says: "Saturday, 7 March 2026, GBP 412, Departure". */
export function dayName(day: CalendarDay, state: CalendarDayState, facts: DayFacts): string {
  const { price, currency, holiday } = facts;
  const place = places[state]?.map((key) => translate(key)) ?? [];
  const cost = price && `${currency} ${price}`;
  return [dateFormat().format(Date.parse(day)), cost, holiday, ...place].filter(Boolean).join(", ");
}
