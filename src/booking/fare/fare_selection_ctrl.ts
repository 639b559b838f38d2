import { action, computed, computedStruct, observable, observableRef, runInAction } from "mobx";
import { type PageBanner, pageBanners } from "#/booking/config/banners";
import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import { learnNewFares } from "#/booking/config/kept_lists";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchFlightSelectionPageConfig } from "#/booking/config/page_config_calls";
import { opensCalendarMatrixFirst } from "#/booking/config/search_rules";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState, hasBooking } from "#/booking/engine/current_booking";
import { renewChangedSession } from "#/booking/engine/open_session";
import { type FlightSearchCriteria, withItineraryDate } from "#/booking/model/entry_request";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { tripCost } from "#/booking/model/trip_cost";
import { changeSearch } from "#/booking/shared/change_search";
import { openExitBookingErrorPage } from "#/booking/shared/errors/exit_booking";
import { confirmNewTotal } from "#/booking/shared/price/confirm_new_total";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { isNoRetryBookingError } from "#/travel/failures/error_codes";
import { buildFlightSearchRequest, searchBookingFlights } from "./calls/flight_search_calls";
import { classifyFareSelectionError, type FareSelectionError } from "./classify_fare_selection_error";
import { DateStripCtrl } from "./date_strip_ctrl";
import { FareBoundListCtrl } from "./fare_bound_list_ctrl";
import { createCart, dropChangedBoundOffer, updateCartAirBounds } from "./fare_cart";
import { fetchPageAfterFlights, openPageAfterFare, replaceByCalendarMatrix } from "./fare_next_pages";
import { trackFareTap } from "./fare_tracking";
import type { CalendarMatrixCell } from "./records/calendar_matrix";
import { boundTitle } from "./rules/bound_names";
import { amountToPay, departureDay } from "./rules/selection_facts";

/** The choice of a fare for one bound, from the search for its flights to the next page. */
export class FareSelectionCtrl extends BaseCtrl {
  readonly itineraryIndex: number;
  readonly boundList = new FareBoundListCtrl();
  readonly pricePanel = new SlidingPanelController({ shown: false });
  @observableRef accessor pageConfig: FlightSelectionPageConfig | undefined;
  /** The choice that the price belongs to. It stays until the price has slid away. */
  @observableRef accessor pricedSelection: SelectedAirBound | undefined;
  /** Whether the page knows what to show, be it an error. */
  @observable accessor pageReady = false;
  @observable accessor flightsLoading = false;
  /** The day whose flights are listed, or on their way. */
  @observable accessor selectedDate: CalendarDay | undefined;
  /** Whether the list belongs to a promotion code, and people haven't closed the notice about that. */
  @observable accessor searchHasPromotionCode = false;
  /** Whether a fare has been confirmed and the next page is on its way. Nothing else can be done meanwhile. */
  @observable accessor continuing = false;

  readonly #service = getBookingApiService(currentBookingState);
  readonly dateStrip = new DateStripCtrl(this.#service, () => ({
    search: this.search,
    itineraryIndex: this.itineraryIndex,
    previousBoundId: this.#previousBoundId,
  }));
  readonly #load = this.latestRun();
  readonly #search = this.latestRun();
  /** The day of the flights that `boundList` holds. */
  #listedDate: CalendarDay | undefined;
  /** The fare chosen for the bound before when the flights were searched for. */
  #previousBoundIdOfList: string | undefined;
  #storedWhenCovered: SelectedAirBound | undefined;
  /** Whether the matrix takes the place of this page as soon as people are back on it, unless they have chosen a fare. */
  #matrixWaits = false;
  #nextPageShown = () => {};

  constructor(itineraryIndex: number) {
    super();
    this.itineraryIndex = itineraryIndex;
  }

  override onStart(): void {
    this.watch(
      () => this.boundList.selection,
      (selection) => this.onSelectedFareChanged(selection),
    );
  }

  override onReady(): void {
    void this.loadFlights();
  }

  override onCovered(): void {
    this.#storedWhenCovered = this.#storedSelection;
    this.#nextPageShown();
  }

  /** Keeps the page as people left it, unless another fare has been chosen for its bound, or the one before, meanwhile. */
  override onShownAgain(): void {
    const stored = this.#storedSelection;
    const { selection, response, loadError, dateError } = this.boundList;
    const isChosenElsewhere =
      stored !== this.#storedWhenCovered && stored?.airBound.airBoundId !== selection?.airBound.airBoundId;
    const error = loadError ?? dateError;
    if (isChosenElsewhere || this.#previousBoundIdOfList !== this.#previousBoundId) void this.loadFlights();
    else if (this.#matrixWaits && !stored) this.#openCalendarMatrix();
    else if (!response && error && isNoRetryBookingError(error.code)) this.#exit(error);
  }

  override onBack(): boolean {
    return this.continuing;
  }

  get bookingState(): BookingStateDataProvider {
    return currentBookingState();
  }

  /** The search as it stands: with the days of the flights chosen before, and the one that people see on this page. */
  @computedStruct get search(): FlightSearchCriteria {
    const search = this.earlierSelections.reduce(
      (criteria, [index, selection]) => withItineraryDate(criteria, departureDay(selection), index),
      this.bookingState.entryRequest.search,
    );
    return withItineraryDate(search, this.selectedDate, this.itineraryIndex);
  }

  /** The choices for the bounds before this one, in order. */
  @computedStruct get earlierSelections(): readonly (readonly [itineraryIndex: number, SelectedAirBound])[] {
    return [...this.bookingState.selectedAirBounds]
      .filter(([index]) => index < this.itineraryIndex)
      .sort(([one], [other]) => one - other);
  }

  /** The promotion code that people are told about. */
  @computed get announcedPromotionCode(): string | undefined {
    const isWanted = this.bookingState.initialisationData?.promotionCode?.shouldDisplayMessage;
    const hasFlights = this.boundList.groups.length > 0 && !this.flightsLoading;
    const isShown = this.searchHasPromotionCode && hasFlights && this.itineraryIndex === 0;
    return isWanted && isShown ? this.search.promotionCode : undefined;
  }

  /** Whether any fare is cheaper with the promotion code. */
  @computed get promotionCodeValid(): boolean {
    const { promotionCode } = this.search;
    return this.boundList.groups.some(({ airBounds }) =>
      airBounds.some(({ discountCode }) => discountCode === promotionCode),
    );
  }

  @computed get topBanners(): readonly PageBanner[] {
    return pageBanners(this.pageConfig?.placeholderContent, "top");
  }

  @computed get bottomBanners(): readonly PageBanner[] {
    return pageBanners(this.pageConfig?.placeholderContent, "bottom");
  }

  /** Whether the cart is being changed, for which the next page waits. */
  get isChangingCart(): boolean {
    return this.continuing && (this.#isLastBound || this.bookingState.cartId !== undefined);
  }

  /** The screen before the page that follows the flights, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    const { cartSummaryPage, passengerPage } = this.pageConfig ?? {};
    if (!this.#isLastBound) return undefined;
    return loadingScreen(cartSummaryPage?.shouldDisplay ? cartSummaryPage : passengerPage);
  }

  /** Loads everything anew, for the day that is marked. */
  reload(): Promise<void> {
    this.bookingState.updateSearchRequest(this.search);
    return this.loadFlights();
  }

  async loadFlights(): Promise<void> {
    const signal = this.#load.start();
    this.#beginLoad();
    try {
      await renewChangedSession(this.bookingState, signal);
      const config = (await fetchFlightSelectionPageConfig(this.#service, signal))?.data;
      signal.throwIfAborted();
      this.pageConfig = config;
      const state = this.bookingState;
      const { itineraries } = state.entryRequest.search;
      if (opensCalendarMatrixFirst(config, state)) {
        state.calendarMatrixShown = true;
        this.#openCalendarMatrix();
        return;
      }
      const itinerary = itineraries?.[this.itineraryIndex];
      if (itineraries && !itinerary) throw new Error("The search has no such bound");
      const date = itinerary?.departureDate;
      runInAction(() => {
        this.dateStrip.requestedDate = date;
        this.pageReady = true;
      });
      await Promise.all([this.loadDateStrip(date), this.searchFlightsForDate(date)]);
    } catch (error) {
      // The page closes a moment after the booking has gone.
      if (signal.aborted || !hasBooking({ orPaid: true })) return;
      runInAction(() => {
        this.pageReady = true;
        this.dateStrip.empty("failed");
        this.#fail(error, "loadError");
      });
    }
  }

  /** Lists the flights of another day. If that fails, everything goes back to the day that is listed. */
  async searchFlightsForDate(date: CalendarDay | undefined): Promise<void> {
    const signal = this.#search.start();
    const state = this.bookingState;
    runInAction(() => {
      this.flightsLoading = true;
      this.selectedDate = date;
    });
    try {
      const request = buildFlightSearchRequest(this.search, this.itineraryIndex, this.#previousBoundId);
      const response = await searchBookingFlights(this.#service, request, signal);
      signal.throwIfAborted();
      runInAction(() => {
        this.#listedDate = date;
        state.updateSearchRequest(this.search);
        this.boundList.setResponse(response);
        this.searchHasPromotionCode = Boolean(this.search.promotionCode);
        this.boundList.autoPreselect();
        this.flightsLoading = false;
      });
      void learnNewFares(state, response.dictionaries, this.signal);
    } catch (error) {
      if (signal.aborted) return;
      runInAction(() => {
        this.flightsLoading = false;
        this.#fail(error, "dateError");
        this.selectedDate = this.#listedDate ?? date;
        // Whoever tries again means the day that is marked.
        state.updateSearchRequest(this.search);
      });
    }
  }

  /** Adds the prices of the days around one to the strip. */
  async loadDateStrip(date: CalendarDay | undefined, later = true): Promise<void> {
    const strip = await this.dateStrip.load(date, later, this.#load.signal);
    if (strip?.kind === "matrix") this.#openCalendarMatrix();
    if (strip?.kind === "failed" && strip.error) this.#fail(strip.error, "dateError");
  }

  /** Takes a tap on a day. Answers whether its flights are on their way. */
  @action selectDateStripDate({ departureDate, availabilityStatus }: CalendarMatrixCell): boolean {
    const isShown = departureDate === this.selectedDate && (this.flightsLoading || this.boundList.response);
    if (!departureDate || availabilityStatus || isShown || this.continuing) return false;
    trackFareTap("Horizontal Calendar", this.itineraryIndex);
    this.boundList.reset();
    this.boundList.dateError = undefined;
    void this.searchFlightsForDate(departureDate);
    return true;
  }

  /** Loads more days beyond the first or the last one shown. Answers whether any are on their way. */
  loadMoreDateStripDates(edge: CalendarDay | undefined, later = true): boolean {
    const centre = this.dateStrip.centreBeyond(edge, later);
    if (!centre) return false;
    if (this.boundList.response) this.boundList.dateError = undefined;
    void this.loadDateStrip(centre, later);
    return true;
  }

  /** Shows the price of a chosen fare, which comes up as a bar at the bottom of the page. */
  onSelectedFareChanged(selection: SelectedAirBound | undefined): void {
    if (!selection) {
      void this.pricePanel.hide();
      return;
    }
    this.pricedSelection = selection;
    if (this.pricePanel.shown) return;
    void this.pricePanel.show();
    void this.pricePanel.close();
  }

  /** Takes the chosen fare into the booking, and goes on to the next bound or to what follows the flights. */
  async continueWithSelectedFare(): Promise<void> {
    const { boundList, itineraryIndex, bookingState: state } = this;
    const { selection } = boundList;
    if (!selection || this.continuing) return;
    this.continuing = true;
    boundList.dateError = undefined;
    // With the next page's code at hand, nothing can call it off once there is a cart.
    if (this.#isLastBound) fetchPageAfterFlights(this.pageConfig);
    try {
      state.updateSearchRequest(this.search);
      state.selectedAirBounds.set(itineraryIndex, selection);
      if (!this.#isLastBound) await dropChangedBoundOffer(this.#service, state, itineraryIndex);
      else if (state.cartId === undefined) await createCart(this.#service, state, itineraryIndex);
      else await updateCartAirBounds(this.#service, state, itineraryIndex);
      // A link or a message has led people somewhere else meanwhile.
      if (!this.isInFront) {
        this.continuing = false;
        return;
      }
      if (this.#isLastBound && !(await this.#confirmsPrice())) {
        this.continuing = false;
        // The list is as old as the price that people have read.
        void this.loadFlights();
        return;
      }
      const shown = new Promise<void>((resolve) => {
        this.#nextPageShown = resolve;
      });
      // The call answers at once when the next page couldn't be opened.
      await Promise.race([shown, openPageAfterFare(itineraryIndex, this.pageConfig)]);
      this.continuing = false;
    } catch (error) {
      this.continuing = false;
      if (!this.signal.aborted) this.#fail(error, "dateError");
    }
  }

  /** Asks people before they go on with flights that cost more by now than this page says. */
  #confirmsPrice(): Promise<boolean> {
    const { cart, selectedAirBounds } = this.bookingState;
    const read = amountToPay([...selectedAirBounds.values()]);
    const cost = tripCost({ cart });
    const total = read?.currencyCode === cost?.currencyCode ? read?.amount : undefined;
    return confirmNewTotal(cost, total === undefined ? undefined : { total, flights: { total } });
  }

  /** Starts again from the flights, with another search. */
  async applyModifiedSearch(search: FlightSearchCriteria): Promise<void> {
    changeSearch(search);
    this.boundList.dropBudget();
    await this.loadFlights();
  }

  get #isLastBound(): boolean {
    return this.itineraryIndex >= (this.search.itineraries?.length ?? 0) - 1;
  }

  get #storedSelection(): SelectedAirBound | undefined {
    return this.bookingState.selectedAirBounds.get(this.itineraryIndex);
  }

  get #previousBoundId(): string | undefined {
    return this.bookingState.selectedAirBounds.get(this.itineraryIndex - 1)?.airBound.airBoundId;
  }

  @action #beginLoad(): void {
    this.#search.end();
    this.#listedDate = undefined;
    this.#previousBoundIdOfList = this.#previousBoundId;
    this.#matrixWaits = false;
    this.pageReady = false;
    this.flightsLoading = false;
    this.selectedDate = undefined;
    this.dateStrip.empty("loading");
    this.searchHasPromotionCode = false;
    this.boundList.reset();
    this.boundList.response = undefined;
    this.boundList.loadError = undefined;
    this.boundList.dateError = undefined;
  }

  #endRequests(): void {
    this.#load.end();
    this.#search.end();
  }

  #openCalendarMatrix(): void {
    this.#matrixWaits = !this.isInFront || this.continuing;
    if (this.#matrixWaits) return;
    this.#endRequests();
    replaceByCalendarMatrix(this.dateStrip.state, this.pageConfig);
  }

  /**
   * Tells of a failure. People read it here, or leave the booking if trying again can't help. Only the page on top takes them
   * away.
   */
  #fail(error: unknown, place: "loadError" | "dateError"): void {
    const { trace } = this.bookingState;
    const info = classifyFareSelectionError(error, {
      replacesPage: place === "loadError",
      showsDetails: trace,
    });
    if (isNoRetryBookingError(info.code) && this.isInFront && !this.continuing) this.#exit(info);
    else this.boundList[place] = info;
  }

  #exit(error: FareSelectionError): void {
    this.#endRequests();
    this.bookingState.updateSearchRequest(this.search);
    openExitBookingErrorPage(error, {
      pageTitle: boundTitle(this.search, this.itineraryIndex),
      isFromFareSelection: true,
    });
  }
}
