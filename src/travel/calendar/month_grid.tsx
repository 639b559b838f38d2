import { computed } from "mobx";
import { observer } from "mobx-react-lite";
import { type CSSProperties, useState } from "react";
import { type CalendarDay, partsOf } from "#/core/dates/calendar_days";
import { formatDateWithPattern, formatParsedDateText } from "#/core/dates/date_texts";
import type { DateCalendarCtrl } from "./date_calendar_ctrl";
import type { CalendarDayState, DateSelectionCtrl } from "./date_selection_ctrl";
import { dayName } from "./day_name";
import styles from "./month_grid.module.css";
import { isSameMonth, type Month } from "./months";

interface Props {
  month: Month;
  calendar: DateCalendarCtrl;
  /** The names of holidays by day. */
  holidays: ReadonlyMap<string, string>;
  /** The day that the keyboard reaches first. */
  entry: CalendarDay;
  /** Whether the month only takes its room. */
  isEmpty: boolean;
}

/** A month with its title, its days and its holidays. */
export const MonthGrid = observer(function MonthGrid(grid: Props) {
  const { month, calendar, isEmpty } = grid;
  const { firstDay, weeks } = month;
  const states = useDayStates(month, calendar.selection);
  const holidays = [...grid.holidays].filter(([day]) => isSameMonth(day, firstDay));
  const date = new Date(month.year, month.month - 1);
  const title = formatDateWithPattern(date, "MMMM yyyy");
  const holidayLines = holidays.length ? `calc(8px + ${holidays.length * 1.25}rem)` : "0px";
  const room = { "--weeks": weeks.length, "--holidays": holidayLines } as CSSProperties;
  if (isEmpty) return <section className={styles.month} style={room} />;
  return (
    <section className={styles.month} style={room} aria-label={title}>
      <h3>{title}</h3>
      <div className={styles.days}>
        {weeks.flat().map((day, place) =>
          // biome-ignore lint/suspicious/noArrayIndexKey: an empty place is nothing but that
          day ? drawDay(day, states[place] as CalendarDayState, grid) : <i key={place} />,
        )}
      </div>
      {holidays.length > 0 && (
        <ul className={styles.holidays}>
          {holidays.map(([day, name]) => (
            <li key={day}>{`${formatParsedDateText(day, "dd MMM")} ${name}`}</li>
          ))}
        </ul>
      )}
    </section>
  );
});

/**
 * What each place of a month is in the selection, as one text: it stays the same in most months, and only the others are
 * drawn anew.
 */
function useDayStates({ weeks }: Month, selection: DateSelectionCtrl): readonly string[] {
  const [states] = useState(() =>
    computed(() =>
      weeks
        .flat()
        .map((day) => (day ? selection.dayState(day) : ""))
        .join(),
    ),
  );
  return states.get().split(",");
}

/** A day of a month. This is no component: there is one for each day of a year. */
function drawDay(day: CalendarDay, state: CalendarDayState, { calendar, holidays, entry }: Props) {
  const fare = calendar.fares.get(day);
  const holiday = holidays.get(day);
  return (
    <button
      key={day}
      type="button"
      className={styles.day}
      data-day={day}
      data-state={state}
      tabIndex={day === entry ? 0 : -1}
      disabled={state === "unavailable"}
      aria-pressed={state !== "none" && state !== "unavailable"}
      aria-label={dayName(day, state, { price: fare?.displayAmount, currency: calendar.currency, holiday })}
    >
      <span data-holiday={holiday !== undefined}>{String(partsOf(day).day).padStart(2, "0")}</span>
      <small data-lowest={fare?.isLowestFare}>{fare?.displayAmount}</small>
    </button>
  );
}
