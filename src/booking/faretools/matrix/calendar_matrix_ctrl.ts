import { action, observable, observableRef, runInAction } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import { fetchFlightSelectionPageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { renewChangedSession } from "#/booking/engine/open_session";
import {
  buildCalendarMatrixRequest,
  type CalendarDatePair,
  fetchCalendarMatrix,
} from "#/booking/fare/calls/calendar_matrix_calls";
import { FARE_SELECTION } from "#/booking/fare/fare_tracking";
import type { CalendarMatrixCell } from "#/booking/fare/records/calendar_matrix";
import { loadModifySearch } from "#/booking/faretools/search_change/load_modify_search";
import { type FlightSearchCriteria, withItineraryDate } from "#/booking/model/entry_request";
import { changeSearch } from "#/booking/shared/change_search";
import { classifyCalendarMatrixError } from "#/booking/shared/errors/classify_start_errors";
import { openExitBookingErrorPage } from "#/booking/shared/errors/exit_booking";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf, RouteName } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { isNoRetryBookingError, mapLabelledBookingError } from "#/travel/failures/error_codes";
import matrixTexts from "./matrix_built_in_texts";
import {
  type CalendarMatrix,
  cellWithDates,
  isValidWindow,
  shiftedDates,
  type WindowShift,
} from "./matrix_window";

addBuiltInTexts(matrixTexts);

const CALENDAR_MATRIX = "/booking_calendar_matrix";

/** The choice of other days, by their prices. */
export class CalendarMatrixCtrl extends BaseCtrl {
  /** How many days the window has on each side of its middle. */
  readonly flexibility: number;
  @observableRef accessor pageConfig: FlightSelectionPageConfig | undefined;
  /** The prices shown, all from one answer. Nothing until the first one, or the first for another search. */
  @observableRef accessor matrix: CalendarMatrix | undefined;
  @observableRef accessor selectedCell: CalendarMatrixCell | undefined;
  /** Whether the window lies around other days than those searched for. */
  @observable accessor windowChanged = false;
  @observable accessor isLoading = false;
  /** The error that stands in the place of the matrix. */
  @observableRef accessor loadError: BookingErrorInfo | undefined;
  /** The error that stands above the matrix when another window couldn't be had. */
  @observableRef accessor windowError: BookingErrorInfo | undefined;
  readonly #service = getBookingApiService(currentBookingState);
  readonly #latest = this.latestRun();

  constructor({ matrixData, flexibility = 3, config }: ArgumentsOf<typeof CALENDAR_MATRIX>) {
    super();
    this.flexibility = flexibility;
    this.pageConfig = config;
    if (matrixData) {
      const { data, dictionaries } = matrixData;
      this.setCalendarMatrix({ cells: data.calendar, dictionaries, dates: this.searchedDates });
    }
  }

  override onReady(): void {
    if (!this.matrix) void this.loadMatrix();
  }

  get bookingState(): BookingStateDataProvider {
    return currentBookingState();
  }

  get search(): FlightSearchCriteria {
    return this.bookingState.entryRequest.search;
  }

  get searchedDates(): CalendarDatePair {
    const [out, back] = this.search.itineraries ?? [];
    return { departure: out?.departureDate, return: back?.departureDate };
  }

  get title(): string {
    const { return: back } = this.matrix?.dates ?? this.searchedDates;
    return translate(
      back ? "booking_calendar_matrix_title_round_trip" : "booking_calendar_matrix_title_one_way",
    );
  }

  /** The prices around the days searched for. */
  loadMatrix(): Promise<void> {
    this.windowError = undefined;
    return this.#replaceMatrix("loadError", async (signal) => {
      await renewChangedSession(this.bookingState, signal);
      // First: by now, the booking may have gone, a moment before its page.
      const { searchedDates } = this;
      const [config, matrix] = await Promise.all([
        fetchFlightSelectionPageConfig(this.#service, signal),
        this.#fetchMatrix(searchedDates, signal),
      ]);
      return () => {
        this.pageConfig = config?.data;
        this.setCalendarMatrix(matrix);
        this.windowChanged = false;
      };
    });
  }

  canShift(shift: WindowShift): boolean {
    return this.matrix !== undefined && isValidWindow(this.#datesAfter(shift), shift.departureAxis);
  }

  /** Shows the prices of the days beside those shown. If they can't be had, everything stays. */
  async shiftWindow(shift: WindowShift): Promise<void> {
    if (!this.canShift(shift)) return;
    const dates = this.#datesAfter(shift);
    await this.#replaceMatrix("windowError", async (signal) => {
      const matrix = await this.#fetchMatrix(dates, signal);
      return () => {
        this.setCalendarMatrix(matrix);
        const { departure, return: back } = this.searchedDates;
        this.windowChanged = dates.departure !== departure || dates.return !== back;
      };
    });
  }

  async resetDates(): Promise<void> {
    track("Reset dates");
    await this.loadMatrix();
  }

  /** The pair of days in the middle is chosen as long as people choose no other. */
  @action setCalendarMatrix(matrix: CalendarMatrix): void {
    this.matrix = matrix;
    this.selectedCell = cellWithDates(matrix.cells, matrix.dates);
  }

  readonly selectCell = (cell: CalendarMatrixCell): void => {
    if (cell.prices) this.selectedCell = cell;
  };

  /**
   * Shows the flights of the chosen days. Older pages of fares go, since their flights may be of other days, and so do the
   * fares chosen there.
   */
  async continueWithCell(): Promise<void> {
    const cell = this.selectedCell;
    if (!cell?.prices) return;
    track("Continue");
    const state = this.bookingState;
    const { search } = this;
    const wanted = [cell.departureDate, cell.returnDate].reduce(withItineraryDate, search);
    const isOther = (index: number) =>
      wanted.itineraries?.[index]?.departureDate !== search.itineraries?.[index]?.departureDate;
    const firstOther = [0, 1].find(isOther) ?? Number.POSITIVE_INFINITY;
    for (const index of [...state.selectedAirBounds.keys()])
      if (index >= firstOther) state.selectedAirBounds.delete(index);
    state.updateSearchRequest(wanted);
    await this.openFlights();
  }

  /** Shows the flights of the days searched for. They can be had without any matrix, too. */
  async openFlights(): Promise<void> {
    const state = this.bookingState;
    await appNavigator.openAbove(state.entryPage as RouteName, FARE_SELECTION, {
      itineraryIndex: 0,
    });
  }

  async editTrip(): Promise<void> {
    track("Edit trip button");
    const { openModifySearch } = await loadModifySearch();
    const search = await openModifySearch(this.search, this.pageConfig, CALENDAR_MATRIX);
    if (search) await this.applyModifiedCalendarSearch(search);
  }

  async applyModifiedCalendarSearch(search: FlightSearchCriteria): Promise<void> {
    changeSearch(search);
    this.matrix = undefined;
    this.selectedCell = undefined;
    await this.loadMatrix();
  }

  #datesAfter(shift: WindowShift): CalendarDatePair {
    return shiftedDates(this.matrix?.dates ?? this.searchedDates, shift, this.flexibility);
  }

  async #fetchMatrix(dates: CalendarDatePair, signal: AbortSignal): Promise<CalendarMatrix> {
    const request = buildCalendarMatrixRequest(dates, this.flexibility, this.search);
    const { data, dictionaries } = await fetchCalendarMatrix(this.#service, request, signal);
    return { dates, cells: data.calendar, dictionaries };
  }

  /**
   * Puts another matrix in the place of this one, if no later call has begun meanwhile. `fetch` answers with what is to be done
   * once everything is there.
   */
  async #replaceMatrix(
    place: "loadError" | "windowError",
    fetch: (signal: AbortSignal) => Promise<() => void>,
  ): Promise<void> {
    const signal = this.#latest.start();
    runInAction(() => {
      this[place] = undefined;
      this.isLoading = true;
    });
    try {
      const show = await fetch(signal);
      signal.throwIfAborted();
      runInAction(() => {
        show();
        this.isLoading = false;
      });
    } catch (error) {
      if (signal.aborted) return;
      this.isLoading = false;
      this.#fail(error, place);
    }
  }

  #fail(error: unknown, place: "loadError" | "windowError"): void {
    const info =
      place === "loadError"
        ? classifyCalendarMatrixError(error)
        : classifyBookingError(error, CALENDAR_MATRIX, {
            mapper: mapLabelledBookingError,
            networkDescription: "booking_retry_error_desc",
          });
    if (!isNoRetryBookingError(info.code)) this[place] = info;
    else this.leadOn(() => openExitBookingErrorPage(info, { pageTitle: this.title }), { orLater: true });
  }
}

const track = (name: string): void =>
  trackButtonTap(name, CALENDAR_MATRIX, { siteSection: BOOKING_SITE_SECTION });
