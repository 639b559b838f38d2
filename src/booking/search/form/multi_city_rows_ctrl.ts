import { action, computed, observableRef } from "mobx";
import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import { withoutPastDays } from "#/travel/calendar/travel_days";
import type { AirportSelection, RouteEnd, SearchLeg, TravelDateRange } from "#/travel/searches/flight_search";

/** One leg of a journey to several cities. Its number stays while rows come, go and change places. */
export interface MultiCityRow extends SearchLeg {
  readonly id: number;
}

const FEWEST_ROWS = 2;
const MOST_ROWS = 6;

const touchesIndonesia = ({ ondInput: { depart, arrival } }: SearchLeg): boolean =>
  depart?.countryCode === "ID" || arrival?.countryCode === "ID";

/** The legs of a journey to several cities, in the order of their dates. */
export class MultiCityRowsCtrl {
  @observableRef accessor rows: readonly MultiCityRow[] = [];
  #lastId = 0;

  constructor() {
    this.setLegs([]);
  }

  @computed get canAdd(): boolean {
    return this.rows.length < MOST_ROWS;
  }

  @computed get canRemove(): boolean {
    return this.rows.length > FEWEST_ROWS;
  }

  /** Replaces all rows. There are never fewer than two. */
  @action setLegs(legs: readonly SearchLeg[]): void {
    const missing = Math.max(0, FEWEST_ROWS - legs.length);
    this.rows = [...legs.slice(0, MOST_ROWS), ...Array.from({ length: missing }, () => ({}))].map((leg) =>
      this.#newRow(leg),
    );
  }

  @action addRow(): void {
    if (!this.canAdd) return;
    const depart = this.rows.at(-1)?.ondInput.arrival;
    this.rows = [...this.rows, this.#newRow({ ondInput: { depart } })];
  }

  @action removeRow(index: number): void {
    if (this.canRemove) this.rows = this.rows.filter((_, place) => place !== index);
  }

  /** Sets one end of a leg. A chosen destination is where the next one begins, unless that is known already. */
  @action setEnd(index: number, end: RouteEnd, airport: AirportSelection | undefined): void {
    const next = this.rows[index + 1];
    this.#change(index, { ondInput: { ...this.rows[index]?.ondInput, [end]: airport } });
    if (!airport) return;
    const isFree = next && !next.ondInput.depart && next.ondInput.arrival?.tag !== airport.tag;
    const leadsOn = end === "arrival" && isFree;
    if (leadsOn) this.#change(index + 1, { ondInput: { ...next.ondInput, depart: airport } });
    this.#clearWhereIndonesiaClashes(index);
    if (leadsOn) this.#clearWhereIndonesiaClashes(index + 1);
  }

  /** Sets the day of a leg. Dates of other rows that can't stay beside it are cleared. */
  @action setDeparture(index: number, day: CalendarDay): void {
    this.rows.forEach((row, place) => {
      const { dateFrom } = row.timeInputs;
      if (place === index || !dateFrom || !touchesIndonesia(row)) return;
      if (dateFrom === day || (place > index && dateFrom < day)) this.#change(place, { timeInputs: {} });
    });
    this.#change(index, { timeInputs: { dateFrom: day } });
    this.#moveInOrder(index, day);
  }

  @action forgetPastDays(): void {
    this.rows = this.rows.map((row) => ({ ...row, timeInputs: withoutPastDays(row.timeInputs) }));
  }

  /** The days between which a row's date can lie: those of the rows around it. */
  dateLimits(index: number): TravelDateRange {
    const dateOf = ({ timeInputs }: SearchLeg) => timeInputs.dateFrom;
    const row = this.rows[index];
    const before = this.rows.slice(0, index).map(dateOf).findLast(Boolean);
    // Two journeys that touch Indonesia can't begin on one day.
    const first = before && row && touchesIndonesia(row) ? addDays(before, 1) : before;
    const last = this.rows
      .slice(index + 1)
      .map(dateOf)
      .find(Boolean);
    const now = today();
    const dateFrom = first && first > now ? first : undefined;
    // Where no day is left in between, the row may move behind the next one.
    return { dateFrom, dateUntil: last && last >= (dateFrom ?? now) ? last : undefined };
  }

  #newRow({ ondInput = {}, timeInputs = {} }: Partial<SearchLeg>): MultiCityRow {
    return { id: ++this.#lastId, ondInput, timeInputs };
  }

  #change(index: number, change: Partial<SearchLeg>): void {
    this.rows = this.rows.map((row, place) => (place === index ? { ...row, ...change } : row));
  }

  #clearWhereIndonesiaClashes(index: number): void {
    const row = this.rows[index];
    const day = row?.timeInputs.dateFrom;
    if (!row || !day || !touchesIndonesia(row)) return;
    const clashes = this.rows.some(
      (other) => other !== row && touchesIndonesia(other) && other.timeInputs.dateFrom === day,
    );
    if (clashes) this.#change(index, { timeInputs: {} });
  }

  #moveInOrder(index: number, day: CalendarDay): void {
    const isLater = ({ timeInputs: { dateFrom } }: SearchLeg) => dateFrom !== undefined && dateFrom > day;
    const isEarlier = ({ timeInputs: { dateFrom } }: SearchLeg) => dateFrom !== undefined && dateFrom < day;
    const later = this.rows.slice(0, index).findIndex(isLater);
    const target =
      later >= 0 ? later : this.rows.findLastIndex((row, place) => place > index && isEarlier(row));
    const row = this.rows[index];
    if (target < 0 || !row) return;
    const others = this.rows.filter((other) => other !== row);
    this.rows = [...others.slice(0, target), row, ...others.slice(target)];
  }
}
