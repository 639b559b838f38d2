import { action, computed, observable, observableRef } from "mobx";
import { addDays, type CalendarDay, today } from "#/core/dates/calendar_days";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { fetchHolidays, fetchLowestFares, knownHolidays } from "./calendar_calls";
import type { LowestFareItem, LowestFares } from "./calendar_records";
import { CalendarMode, DateSelectionCtrl } from "./date_selection_ctrl";
import type { PickedDays } from "./travel_days";

export interface DateCalendarArgs {
  readonly mode: CalendarMode;
  readonly departure?: CalendarDay | undefined;
  readonly back?: CalendarDay | undefined;
  /** The first day that can be chosen: today, if not given. */
  readonly firstDay?: CalendarDay | undefined;
  /** The last day that can be chosen: 361 days from now, if not given. */
  readonly lastDay?: CalendarDay | undefined;
  /** The codes of the airports. Without both there are no fares. */
  readonly origin?: string | undefined;
  readonly destination?: string | undefined;
  readonly loadLowestFaresOnOpen: boolean;
}

const DAYS_ON_SALE = 361;

/** A calendar to choose the days of a journey in, with the lowest fares and the holidays. */
export class DateCalendarCtrl extends BaseCtrl {
  readonly selection: DateSelectionCtrl;
  @observableRef accessor fares: ReadonlyMap<CalendarDay, LowestFareItem> = new Map();
  /** The names of holidays by day. */
  @observableRef accessor holidays: ReadonlyMap<string, string> = new Map();
  @observable accessor currency = "";
  /** Whether days keep room for prices. They do from the start, so that nothing moves when those come. */
  @observable accessor showsPrices: boolean;
  readonly #args: DateCalendarArgs;
  readonly #fareLoad = this.latestRun();
  #isLoading = false;

  constructor(args: DateCalendarArgs) {
    super();
    this.#args = args;
    const now = today();
    const { mode, departure, back, firstDay: first = now, lastDay: last = addDays(now, DAYS_ON_SALE) } = args;
    this.showsPrices = args.loadLowestFaresOnOpen && Boolean(args.origin && args.destination);
    this.selection = new DateSelectionCtrl(mode, { first, last }, { start: departure, end: back });
  }

  /** How long the longest price is, in characters. All are written as large as that allows. */
  @computed get longestPrice(): number {
    const lengths = [...this.fares.values()].map(({ displayAmount = "" }) => displayAmount.length);
    return Math.max(1, ...lengths);
  }

  override onStart(): void {
    if (this.#args.loadLowestFaresOnOpen) void this.loadLowestFares();
    void this.#loadHolidayMap();
  }

  select(day: CalendarDay): void {
    this.selection.select(day);
    const { start, end } = this.selection.selection;
    // Prices of single days don't depend on each other: once is enough.
    const hasFares =
      this.selection.mode === CalendarMode.dataSingle && (this.fares.size > 0 || this.#isLoading);
    if (start && !end && !hasFares) void this.loadLowestFares(start);
  }

  resetSelection(): void {
    this.selection.selection = {};
    if (this.selection.mode === CalendarMode.dateRange) void this.loadLowestFares();
  }

  submit(): void {
    const { start, end } = this.selection.selection;
    this.closePage([start, end] satisfies PickedDays);
  }

  /** Loads new prices, and leaves everything else as it is. With a departure given, they are for the way back. */
  async loadLowestFares(departureDate?: CalendarDay): Promise<void> {
    const { origin, destination, mode } = this.#args;
    if (!origin || !destination) return;
    // People may choose another departure meanwhile.
    const signal = this.#fareLoad.start();
    this.#isLoading = true;
    const request =
      mode === CalendarMode.dateRange
        ? ({ tripType: "roundtrip", origin, destination, payWithPoints: false, departureDate } as const)
        : ({ tripType: "oneway", origin, destination, payWithPoints: false } as const);
    try {
      const answer = await fetchLowestFares(request, signal);
      if (!signal.aborted) this.#take(answer);
    } catch (error) {
      if (signal.aborted) return;
      this.showsPrices = this.fares.size > 0;
      this.#showCalendarError(error);
    } finally {
      if (!signal.aborted) this.#isLoading = false;
    }
  }

  @action #take({ items = [], currency = "" }: LowestFares): void {
    this.currency = currency;
    this.fares = new Map(items.map((item) => [item.date, item]));
    this.showsPrices = items.length > 0;
  }

  /** Tells in a line why there are no prices. The calendar goes on without them. */
  #showCalendarError(error: unknown): void {
    const { code = "", tag = "" } = isApiErrorMap(error) ? error : {};
    if (tag === "timeout") {
      logDebug("[LowFareCalendar]", error);
      return;
    }
    reportFailure(error);
    const message = code === "118" ? translate("calendar_no_lowfare") : describeFailure(error).line;
    this.showToaster({ message, type: ToastType.error });
  }

  async #loadHolidayMap(): Promise<void> {
    const take = (items: ReturnType<typeof knownHolidays>) => {
      this.holidays = new Map(items.map(({ date = "", name = "" }) => [date, name]));
    };
    take(knownHolidays());
    if (this.holidays.size) return;
    try {
      take(await fetchHolidays(this.signal));
    } catch (error) {
      logDebug("_loadHolidayFromNetwork", error);
    }
  }
}
