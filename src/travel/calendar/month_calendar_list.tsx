import { observer } from "mobx-react-lite";
import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  useLayoutEffect,
  useMemo,
  useRef,
} from "react";
import { addDays, type CalendarDay } from "#/core/dates/calendar_days";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import type { DateCalendarCtrl } from "./date_calendar_ctrl";
import styles from "./month_calendar_list.module.css";
import { MonthGrid } from "./month_grid";
import { isSameMonth, monthsBetween } from "./months";
import { useSteadyMonths } from "./use_steady_months";

/**
 * All months that can be chosen from, one below the other. The list opens at the departure, or as near to it as there are
 * months.
 */
export const MonthCalendarList = observer(function MonthCalendarList(list: { calendar: DateCalendarCtrl }) {
  const { calendar } = list;
  const { bounds, opensAt } = calendar.selection;
  const months = useMemo(() => monthsBetween(bounds.first, bounds.last), [bounds]);
  const element = useRef<HTMLDivElement>(null);
  const isFirstPicture = useFirstPicture(months);
  const holidays = useSteadyMonths(element, calendar.holidays);
  const first = months.findIndex(({ firstDay }) => isSameMonth(firstDay, opensAt));
  // With the last month, people also see the one before it.
  const firstInSight = Math.min(first, months.length - 2);

  useLayoutEffect(() => {
    if (first > 0) element.current?.children[first]?.scrollIntoView({ block: "start", behavior: "instant" });
  }, [first]);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the days in it are buttons; this hears of all their events
    <div
      ref={element}
      className={styles.list}
      data-prices={calendar.showsPrices}
      style={{ "--longest-price": calendar.longestPrice } as CSSProperties}
      onClick={(event) => {
        const day = dayOf(event);
        if (day) calendar.select(day);
      }}
      onKeyDown={moveByKeys}
    >
      {months.map((month, place) => (
        <MonthGrid
          key={month.firstDay}
          month={month}
          calendar={calendar}
          holidays={holidays}
          entry={opensAt}
          isEmpty={isFirstPicture && place !== firstInSight && place !== firstInSight + 1}
        />
      ))}
    </div>
  );
});

const dayOf = ({ target }: KeyboardEvent | MouseEvent): CalendarDay | undefined =>
  (target as Element).closest<HTMLElement>("[data-day]")?.dataset.day;

const steps: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
  PageUp: -28,
  PageDown: 28,
};

/** Leads from day to day by keys, as in any calendar: with the tabulator key it would be a long way to the end. */
function moveByKeys(event: KeyboardEvent<HTMLElement>): void {
  const [day, step] = [dayOf(event), steps[event.key]];
  if (!day || !step) return;
  event.preventDefault();
  const isMirrored = event.key.endsWith("t") && getComputedStyle(event.currentTarget).direction === "rtl";
  const next = addDays(day, isMirrored ? -step : step);
  event.currentTarget.querySelector<HTMLElement>(`[data-day="${next}"]`)?.focus();
}
