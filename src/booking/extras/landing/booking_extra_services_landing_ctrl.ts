import { computed, observable, observableRef, runInAction } from "mobx";
import { AnalyticsComponentType } from "#/analytics/tracking";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchExtraServicePageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import type { OrderKey } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { lacksBundleSeat, removableLineIds } from "#/booking/model/bundled_lines";
import { isStillAhead, type TimeToThinkSelection } from "#/booking/model/payment_choices";
import { inOrderCurrency, type TripCost, tripCost } from "#/booking/model/trip_cost";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { proceedToPayment } from "#/booking/payment/proceed_to_payment";
import {
  areMealsLeaving,
  checkMealAvailability,
  haveMealsLeft,
  orderedMeals,
} from "#/booking/services/check_meal_availability";
import { fetchServicePages, openServicePageForCategory } from "#/booking/services/open_service_page";
import { handleExtrasFailure } from "#/booking/shared/errors/extras_failure";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import {
  areExtrasUnsure,
  changeExtras,
  makeSureOfExtras,
  readExtras,
} from "#/booking/shared/extras/change_extras";
import { doubtResolver } from "#/booking/shared/extras/resolve_doubt";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { ask } from "#/design/base/panels/ask";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { LandingTiles } from "./landing_tiles";
import { LANDING, trackLandingAction } from "./landing_tracking";
import { BUNDLES, bundleTakers } from "./rules/bundle_holders";
import { type LandingTileCard, linesOfCategories } from "./rules/landing_sections";
import { preOrderMenu } from "./rules/pre_order_meal";
import { timeToThinkOffer } from "./rules/time_to_think";
import { showPreOrderMealDialog } from "./views/pre_order_meal_dialog";

const MENUS = ["MEAL_ORDER", "EYPOML"];

type Work = "reading the order" | "changing the order" | "leaving";

/** The extras that people can have for their order: what they do with its tiles, and their way on to pay. */
export class BookingExtraServicesLandingCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  readonly pricePanel = new SlidingPanelController();
  readonly tiles = new LandingTiles(this.booking);
  readonly work = this.oneAtATime<Work, BookingErrorInfo>((error, work) => this.#explain(error, work));
  /** Why there are no tiles. */
  @observableRef accessor loadError: BookingErrorInfo | undefined;
  /** Whether the notice of what has become of people's newsletter is shown, for a while. */
  @observable accessor alertVisible = true;
  /** Whether the notice is shown that chosen meals aren't to be had any more. */
  @observable accessor haveMealsGone = false;
  readonly #loading = this.latestRun();
  readonly #resolveDoubt = doubtResolver({
    booking: this.booking,
    work: this.work,
    signal: this.signal,
    isInFront: () => this.isInFront,
    read: async () => {
      await this.#makeSureOfOrder(this.signal);
      if (haveMealsLeft(this.booking)) await this.#checkMeals();
    },
  });
  /** The hold chosen before. It can be kept even if the airline doesn't offer it any more. */
  #earlierHold: TimeToThinkSelection | undefined;
  #offersMeals = true;
  /** The category whose page people have opened last. */
  #openedCategory = "";

  override onStart(): void {
    // The prices are found while the catalogue is on its way, too: the first time takes a slow phone far longer than the next.
    this.watch(
      () => this.tiles.prices,
      () => {},
    );
    this.watch(
      () => areExtrasUnsure(this.booking) && !this.work.current,
      (isInDoubt) => isInDoubt && this.#resolveDoubt(),
    );
    void this.initialise();
  }

  /** Takes an error away once people have read it and gone on. What fails from now on waits for them. */
  override onCovered(): void {
    this.work.failure = undefined;
  }

  override onShownAgain(): void {
    void this.#bringUpToDate();
  }

  /** Closes the open price panel. The way back is closed: the order is made. */
  override onBack(): boolean {
    if (!this.isLeaving && !this.pricePanel.collapsed) void this.pricePanel.close();
    return true;
  }

  /** Whether the order is being read or changed. The tiles stay, but nothing can be done with them. */
  get isBusy(): boolean {
    return this.work.current !== undefined && !this.isLeaving;
  }

  get isLeaving(): boolean {
    return this.work.current === "leaving";
  }

  /** Whether people can go on with what they have. */
  @computed get isOpen(): boolean {
    return this.tiles.stage === "in sight" && !this.isBusy && !this.incompleteBundle;
  }

  /** Whether a bundle still needs its seat. */
  @computed get incompleteBundle(): boolean {
    return lacksBundleSeat(this.booking.orderDetails?.data);
  }

  /** The cost of the trip in the currency of the tiles. */
  @computed get cost(): TripCost | undefined {
    return inOrderCurrency(tripCost(this.booking));
  }

  /**
   * Whether the total can be told. What has just been confirmed is among the tiles already, but only the airline knows what the
   * trip costs with it. A change that it has refused leaves the total as it was.
   */
  get isTotalKnown(): boolean {
    const { booking, work } = this;
    return !booking.orderIsOutdated || (work.current === undefined && !areExtrasUnsure(booking));
  }

  get isTripSummaryEnabled(): boolean {
    return this.tiles.pageConfig?.tripSummaryPage?.shouldDisplay ?? false;
  }

  /** The loading screen before the next page, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    const { tripSummaryPage, paymentPage } = this.tiles.pageConfig ?? {};
    return loadingScreen(this.isTripSummaryEnabled ? tripSummaryPage : paymentPage);
  }

  /** The hold that people can choose, or have chosen before. */
  @computed get hold(): TimeToThinkSelection | undefined {
    const isOffered = this.tiles.pageConfig?.timeToThink?.shouldDisplay && this.isTripSummaryEnabled;
    const { servicesCatalogue } = this.booking;
    const offer = isOffered ? timeToThinkOffer(servicesCatalogue?.data.services ?? []) : undefined;
    const hold = offer ?? this.#earlierHold;
    return hold && isStillAhead(hold) ? hold : undefined;
  }

  setTimeToThink(isOn: boolean): void {
    this.booking.timeToThinkChoice = isOn ? this.hold : undefined;
    trackLandingAction(isOn ? "TTT-On" : "TTT-Off", {
      component: AnalyticsComponentType.toggleSwitch,
    });
  }

  /** Asks for all that the page needs, side by side. */
  async initialise(): Promise<void> {
    const { booking } = this;
    const signal = this.#loading.start();
    const service = getBookingApiService(() => booking);
    this.#earlierHold = booking.timeToThinkChoice;
    this.loadError = undefined;
    this.work.failure = undefined;
    this.tiles.pageConfig = undefined;
    this.tiles.stage = "on their way";
    const loadPageConfig = async () => {
      const config = await fetchExtraServicePageConfig(service, signal);
      if (!signal.aborted) this.tiles.pageConfig = config?.data ?? {};
    };
    try {
      const [catalogue] = await Promise.all([
        fetchServicesCatalogue(service, this.#order, signal),
        loadPageConfig(),
        loadExtraServiceConfig(booking, signal),
        booking.orderDetails ? this.#makeSureOfOrder(signal) : refreshOrder(booking, signal),
      ]);
      // People may have been in the cart meanwhile, and changed the order there.
      await this.#makeSureOfOrder(signal);
      if (signal.aborted) return;
      runInAction(() => {
        booking.servicesCatalogue = catalogue;
        // Whoever has chosen a hold before gets it as it is offered now.
        if (booking.timeToThinkChoice) booking.timeToThinkChoice = this.hold;
        this.tiles.stage = "being drawn";
      });
    } catch (error) {
      if (!signal.aborted) this.loadError = this.#explainFailure(error);
      return;
    }
    await new Promise<void>((shown) => this.own(afterPicture(shown)));
    this.tiles.stage = "in sight";
    if (orderedMeals(booking).length || areMealsLeaving(booking)) await this.#checkMeals();
    this.offerPreOrderMeal();
  }

  /** Brings the tiles up to date. What people have done on another page may have changed the order. */
  async #bringUpToDate(): Promise<void> {
    const { booking } = this;
    if (!this.tiles.areLoaded || this.work.current) return;
    // Another order has taken the place of the one that the catalogue was for.
    if (!booking.servicesCatalogue) return this.initialise();
    const hasChanged = booking.orderIsOutdated || areExtrasUnsure(booking);
    if (hasChanged && !(await this.#readOrder())) return;
    if (areMealsLeaving(booking)) await this.#checkMeals();
    if (hasChanged || MENUS.includes(this.#openedCategory)) this.offerPreOrderMeal();
    this.#openedCategory = "";
  }

  #checkMeals(): Promise<boolean> {
    return this.work.run("changing the order", async () => {
      if (await checkMealAvailability(this.booking, this.signal)) this.haveMealsGone = true;
    });
  }

  /**
   * Makes sure of what the order holds. Rejects when it can't be read. What people have lost by a change that broke off, they
   * read above the tiles.
   */
  #makeSureOfOrder(signal: AbortSignal): Promise<void> {
    const { booking } = this;
    return readExtras(booking, { signal, isNextTry: areMealsLeaving(booking) }, (failure) => {
      this.work.failure = this.#explainChange(failure);
    });
  }

  /**
   * Reads the order. Answers whether the tiles are those of the order by now. People haven't asked for it: what they are to
   * read stays.
   */
  async #readOrder(): Promise<boolean> {
    const { failure } = this.work;
    let isLatest = true;
    const hasWorked = await this.work.run("reading the order", async () => {
      this.work.failure = failure;
      const signal = this.#loading.start();
      try {
        await this.#makeSureOfOrder(signal);
      } catch (error) {
        // Whoever tries again meanwhile has the order read anew.
        if (!signal.aborted) throw error;
      }
      isLatest = !signal.aborted;
    });
    if (!hasWorked || !isLatest) return false;
    // People may have changed the order in the cart meanwhile.
    return !this.booking.orderIsOutdated || this.#readOrder();
  }

  #explain(error: unknown, work: Work): BookingErrorInfo | undefined {
    if (work === "changing the order") return this.#explainChange(error);
    if (work === "leaving") return this.#explainFailure(error);
    this.loadError = this.#explainFailure(error);
    // The notices above the tiles have been told before.
    this.alertVisible = false;
    this.haveMealsGone = false;
    return undefined;
  }

  #explainChange(error: unknown): BookingErrorInfo | undefined {
    return handleExtrasFailure(error, { route: LANDING, pageTitle: translate("booking_extra_services") });
  }

  #explainFailure(error: unknown): BookingErrorInfo | undefined {
    return handleBookingError(error, {
      route: LANDING,
      pageTitle: translate("booking_extra_services"),
      endingCodes: EXIT_CODES,
      defaultTitle: "booking_general_error_title",
      networkDescription: "booking_retry_error_desc",
    });
  }

  get #order(): OrderKey {
    const { createdOrder, orderDetails } = this.booking;
    return createdOrder ?? { orderId: orderDetails?.data.id, lastName: orderDetails?.data.lastName };
  }

  /** Fetches the code of the tiles' pages, in their order. */
  readonly fetchTilePages = (): Promise<void> =>
    fetchServicePages(
      this.tiles.sections.flatMap(({ cards }) => cards.map(({ categoryCode }) => categoryCode)),
    );

  onLandingTileTap({ categoryCode }: LandingTileCard): void {
    const { orderDetails, extraServiceConfig } = this.booking;
    const config = extraServiceConfig?.data ?? {};
    const takers = BUNDLES.includes(categoryCode)
      ? bundleTakers(categoryCode, orderDetails?.data, config)
      : undefined;
    if (takers?.replacesBundle) void this.confirmBundleReplacement(categoryCode);
    else this.#openCategory(categoryCode, takers?.excludedPaxIds);
  }

  #openCategory(category: string, excludedPaxIds: readonly string[] = []): void {
    const { booking } = this;
    const { pageConfig } = this.tiles;
    this.#openedCategory = category;
    openServicePageForCategory(category, { booking, pageConfig, excludedPaxIds });
  }

  /** Replaces a bundle. The new one's page opens only once the old one has gone. */
  async confirmBundleReplacement(category: string): Promise<void> {
    const isSure = await ask({
      title: translate("booking_alert_confirmation_bundle_replace"),
      message: translate("booking_alert_prompt_bundle_change"),
      yes: translate("alert_positive"),
      no: translate("alert_negative"),
    });
    if (isSure && (await this.deleteServicesOfCategories(BUNDLES)))
      this.leadOn(() => this.#openCategory(category));
  }

  async confirmRemoveService(category: string): Promise<void> {
    const isSure = await ask({
      title: translate("booking_remove_service"),
      message: translate("booking_remove_service_desc"),
      yes: translate("booking_remove"),
      no: translate("booking_cancel"),
    });
    if (!isSure) return;
    trackLandingAction("Delete Service");
    if (await this.deleteServicesOfCategories([category])) this.offerPreOrderMeal();
  }

  /**
   * Removes all extras of some categories. Answers whether the order, as it is by now, holds none of them. What came with a
   * bundle stays.
   */
  async deleteServicesOfCategories(categories: readonly string[]): Promise<boolean> {
    const { booking } = this;
    let isPaid = false;
    const hasWorked = await this.work.run("changing the order", async () => {
      isPaid = await leadOnIfPaid(booking);
      if (isPaid) return;
      await makeSureOfExtras(booking, { isNextTry: true });
      const { data = { seats: [], services: [] } } = booking.orderDetails ?? {};
      const seats = categories.includes("SEAT") ? (data.seats ?? []) : [];
      const services = linesOfCategories(categories, data, booking.extraServiceConfig?.data ?? {});
      await changeExtras(booking, data, {
        seatIds: removableLineIds(data, seats),
        serviceIds: removableLineIds(data, services),
      });
    });
    if (!hasWorked) return false;
    return !isPaid && (!booking.orderIsOutdated || this.#readOrder());
  }

  offerPreOrderMeal(): void {
    const { booking } = this;
    const { pageConfig } = this.tiles;
    if (!pageConfig?.mealTeaser?.shouldDisplay || !this.#offersMeals) return;
    const { orderDetails, servicesCatalogue, extraServiceConfig } = booking;
    const config = extraServiceConfig?.data ?? {};
    const menu = preOrderMenu(orderDetails?.data, servicesCatalogue?.data.services ?? [], config);
    if (menu) this.leadOn(() => void this.#askAboutMeals(menu));
  }

  async #askAboutMeals(menu: "MEAL_ORDER" | "EYPOML"): Promise<void> {
    const wantsMeal = await showPreOrderMealDialog(menu === "MEAL_ORDER");
    if (wantsMeal) this.#openCategory(menu);
    else if (wantsMeal === false) this.#offersMeals = false;
  }

  /** Leads on to the summary of the trip or to the payment. */
  async continueFromLanding(): Promise<void> {
    const { booking, isTripSummaryEnabled: showsTripSummary } = this;
    if (this.work.current) return;
    trackLandingAction(showsTripSummary ? "Confirm" : "Review and pay");
    // Nobody pays before they know what has become of their meals.
    if (areMealsLeaving(booking) && (!(await this.#checkMeals()) || this.haveMealsGone)) return;
    await this.work.run("leaving", async () => {
      const onNextPage = () => {
        // Reports count apart who has tapped, and who has come to the payment.
        if (!showsTripSummary) trackLandingAction("Continue");
        this.work.pause();
      };
      const payment = await proceedToPayment(booking, { route: LANDING, showsTripSummary, onNextPage });
      if (payment.ending === "refused") this.work.failure = payment.error;
      if (payment.ending === "wants extras") await this.returnToExtraServicesLanding();
    });
  }

  /** Leads back to the tiles when people want other extras instead of paying. */
  async returnToExtraServicesLanding(): Promise<void> {
    const { flightInfo } = buildBookingAnalyticsContext(this.booking);
    trackLandingAction("Edit Extra Services", { flightInfo });
    this.booking.noteOrderChange();
    await this.#readOrder();
  }

  openCartFromLanding(): void {
    void appNavigator.open("/cart_page");
  }

  closeLanding(): void {
    void confirmLeaveBooking();
  }
}
