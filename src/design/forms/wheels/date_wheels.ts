import { action, observableRef } from "mobx";
import {
  type CalendarDay,
  type DayPart,
  type DayParts,
  type DayRange,
  dayFrom,
  daysInMonth,
  nearestDay,
  partsOf,
} from "#/core/dates/calendar_days";

/** What becomes of dates out of range: they stand on the wheels in grey, or not at all. */
export type OutOfRange = "greyed" | "left out";

/** The three wheels of a date. They follow what is held here, never the other way round. */
export class DateWheels {
  /** What stands under the band. While wheels turn it may be a day that there is not, such as 31 April. */
  @observableRef accessor shown: DayParts;
  /** The last date that stood under the band. */
  chosen: CalendarDay;
  /** Wheels that people turn. */
  readonly #turning = new Set<DayPart>();
  /** Wheels on their way to the nearest day there is. */
  readonly #led = new Set<DayPart>();

  constructor(
    initialDate: CalendarDay,
    readonly range: DayRange,
    readonly outOfRange: OutOfRange,
  ) {
    this.chosen = nearestDay(partsOf(initialDate), range);
    this.shown = partsOf(this.chosen);
  }

  /** The day the wheels come to rest at. Whoever confirms before that means it, too. */
  get date(): CalendarDay {
    return nearestDay(this.shown, this.range);
  }

  /** The first and the last value on a wheel. */
  limitsOf(part: DayPart): [number, number] {
    const { year, month } = this.shown;
    const first = partsOf(this.range.from);
    const last = partsOf(this.range.to);
    if (part === "year") return [first.year, last.year];
    if (this.outOfRange === "greyed") return part === "month" ? [1, 12] : [1, 31];
    const isFirst = year === first.year;
    const isLast = year === last.year;
    if (part === "month") return [isFirst ? first.month : 1, isLast ? last.month : 12];
    return [
      isFirst && month === first.month ? first.day : 1,
      isLast && month === last.month ? last.day : daysInMonth(year, month),
    ];
  }

  isInRange(part: DayPart, value: number): boolean {
    const { year, month } = this.shown;
    if (part === "day") return value <= daysInMonth(year, month);
    const [from, to] = [partsOf(this.range.from), partsOf(this.range.to)];
    if (part === "year") return value >= from.year && value <= to.year;
    return !(year === from.year && value < from.month) && !(year === to.year && value > to.month);
  }

  /** Takes another value that has come under the band. */
  @action turn(part: DayPart, value: number): void {
    this.shown = { ...this.shown, [part]: value };
    if (this.outOfRange === "left out") this.shown = partsOf(this.date);
    if (dayFrom(this.shown) === this.date) this.chosen = this.date;
  }

  start(part: DayPart): void {
    this.#led.delete(part);
    this.#turning.add(part);
  }

  /** Lets all wheels go to the nearest day there is, once the last one stands still. */
  @action rest(part: DayPart): void {
    this.#turning.delete(part);
    if (this.#turning.size > 0) return;
    const next = partsOf(this.date);
    for (const each of ["day", "month", "year"] as const) {
      if (next[each] !== this.shown[each]) this.#led.add(each);
    }
    this.shown = next;
  }

  /** Notes that a wheel has come to where it was led. */
  arrive(part: DayPart): void {
    this.#led.delete(part);
    if (this.#led.size + this.#turning.size === 0) this.chosen = this.date;
  }
}
