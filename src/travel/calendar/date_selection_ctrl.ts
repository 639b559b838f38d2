import { action, computed, observableRef } from "mobx";
import { type CalendarDay, nearestDay, partsOf, today } from "#/core/dates/calendar_days";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** A departure with its return, or one day. */
export const CalendarMode = enumeration("CalendarMode", "dateRange", "dataSingle");
export type CalendarMode = ValueOf<typeof CalendarMode>;

/** What a day is in the selection. "double" is departure and return at once. */
export type CalendarDayState = "single" | "double" | "start" | "middle" | "end" | "none" | "unavailable";

interface DateSelection {
  readonly start?: CalendarDay | undefined;
  readonly end?: CalendarDay | undefined;
}

interface Bounds {
  readonly first: CalendarDay;
  readonly last: CalendarDay;
}

/** The days chosen in a calendar. This isn't the controller of a page, but what that of the calendar works with. */
export class DateSelectionCtrl {
  @observableRef accessor selection: DateSelection;
  /** The day that people see first: the departure, else today, or the day nearest to it that can be chosen. */
  readonly opensAt: CalendarDay;

  constructor(
    readonly mode: CalendarMode,
    readonly bounds: Bounds,
    { start, end }: DateSelection,
  ) {
    // A day that can't be chosen any more counts as not chosen.
    const chosen = (day: CalendarDay | undefined) => (day && !this.isOutOfRange(day) ? day : undefined);
    this.selection = { start: chosen(start), end: mode === CalendarMode.dateRange ? chosen(end) : undefined };
    const { first, last } = bounds;
    this.opensAt = nearestDay(partsOf(start ?? this.selection.end ?? today()), { from: first, to: last });
  }

  @computed get isComplete(): boolean {
    const { start, end } = this.selection;
    return start !== undefined && (end !== undefined || this.mode === CalendarMode.dataSingle);
  }

  /** Takes a tap on a day. The first one is the departure, the next one the return, unless it lies before. */
  @action select(day: CalendarDay): void {
    if (this.isOutOfRange(day)) return;
    const { start, end } = this.selection;
    const isReturn = this.mode === CalendarMode.dateRange && start && !end && day >= start;
    this.selection = isReturn ? { start, end: day } : { start: day };
  }

  isOutOfRange(day: CalendarDay): boolean {
    return day < this.bounds.first || day > this.bounds.last;
  }

  dayState(day: CalendarDay): CalendarDayState {
    const { start, end } = this.selection;
    if (this.isOutOfRange(day)) return "unavailable";
    if (day === start) {
      if (!end) return "single";
      return end === start ? "double" : "start";
    }
    if (day === end) return "end";
    return start && end && start < day && day < end ? "middle" : "none";
  }
}
