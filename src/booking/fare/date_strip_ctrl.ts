import { computed, observable, observableRef } from "mobx";
import type { BookingApiService } from "#/booking/engine/booking_service";
import type { FlightSearchCriteria } from "#/booking/model/entry_request";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { loadStripDays } from "./calls/load_strip_days";
import type { DateStripState } from "./records/date_strip";
import {
  type DateLimits,
  dateStripLimits,
  daysWithin,
  nextStripCentreDate,
  type StripBound,
} from "./rules/date_strip_days";

/** The search that the prices of the strip are for. */
interface StripSearch {
  readonly search: FlightSearchCriteria;
  readonly itineraryIndex: number;
  /** The id of the fare chosen for the bound before. */
  readonly previousBoundId: string | undefined;
}

/** The prices of the days around the one searched for, and how far people can go from there. */
export class DateStripCtrl {
  @observableRef accessor state: DateStripState = { kind: "loading", cells: [], dictionaries: undefined };
  /** The day searched for when the page was loaded. The strip reaches 30 days to both sides of it. */
  @observable accessor requestedDate: CalendarDay | undefined;
  readonly #service: BookingApiService;
  readonly #wanted: () => StripSearch;

  /** Makes the strip. `wanted` is asked anew each time, since people go on choosing. */
  constructor(service: BookingApiService, wanted: () => StripSearch) {
    this.#service = service;
    this.#wanted = wanted;
  }

  /** The days between which people can choose. */
  get limits(): DateLimits {
    return dateStripLimits(this.#bound);
  }

  /**
   * The strip as people see it: without the days that another choice for the next bound has ruled out since they were loaded.
   */
  @computed get shown(): DateStripState {
    const cells = daysWithin(this.state.cells, this.limits);
    return cells.length === this.state.cells.length ? this.state : { ...this.state, cells };
  }

  /** Empties the strip, be it that its days are on their way or that they can't be had. */
  empty(kind: "loading" | "failed"): void {
    this.state = { kind, cells: [], dictionaries: undefined };
  }

  /** Adds the prices of the days around one. Answers how the strip stands then, unless the load was called off. */
  async load(
    date: CalendarDay | undefined,
    later: boolean,
    signal: AbortSignal,
  ): Promise<DateStripState | undefined> {
    const { cells, dictionaries } = this.state;
    const wanted = { ...this.#wanted(), date, later, limits: this.limits };
    this.state = { kind: "loading", cells, dictionaries };
    const state = await loadStripDays(this.#service, this.state, wanted, signal);
    if (signal.aborted) return undefined;
    this.state = state;
    return state;
  }

  /** The day around which to load more, beyond the first or the last one shown. Nothing when there is no more to load now. */
  centreBeyond(edge: CalendarDay | undefined, later: boolean): CalendarDay | undefined {
    if (!edge || this.state.kind === "loading") return undefined;
    return nextStripCentreDate(this.#bound, edge, later);
  }

  get #bound(): StripBound {
    const { search, itineraryIndex } = this.#wanted();
    return { itineraries: search.itineraries ?? [], itineraryIndex, requestedDate: this.requestedDate };
  }
}
