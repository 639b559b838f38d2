import { computed, observable, observableRef, runInAction } from "mobx";
import { AnalyticsComponentType } from "#/analytics/tracking";
import { type PageBanner, pageBanners } from "#/booking/config/banners";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchExtraServicePageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { fetchServicesCatalogue } from "#/booking/engine/offer_calls";
import type { OrderKey } from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { lacksBundleSeat, removableLineIds } from "#/booking/model/bundled_lines";
import type { TimeToThinkSelection } from "#/booking/model/payment_choices";
import { inOrderCurrency, type TripCost, tripCost } from "#/booking/model/trip_cost";
import { deleteUnpaidOrder } from "#/booking/payment/delete_unpaid_order";
import { confirmIfPaid } from "#/booking/payment/open_confirmation";
import { proceedToPayment } from "#/booking/payment/proceed_to_payment";
import {
  areMealsLeaving,
  checkMealAvailability,
  orderedMeals,
} from "#/booking/services/check_meal_availability";
import { fetchServicePages, openServicePageForCategory } from "#/booking/services/open_service_page";
import { handleExtrasFailure } from "#/booking/shared/errors/extras_failure";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { areExtrasInDoubt, changeExtras, makeSureOfExtras } from "#/booking/shared/extras/change_extras";
import {
  type BookingAnalyticsContext,
  buildBookingAnalyticsContext,
} from "#/booking/shared/tracking/booking_analytics_context";
import { ask } from "#/design/base/panels/ask";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { LANDING, trackLandingAction } from "./landing_tracking";
import { BUNDLES, bundleTakers } from "./rules/bundle_holders";
import type { Way } from "./rules/catalogue_prices";
import {
  buildLandingSections,
  type LandingOffer,
  type LandingSection,
  type LandingTileCard,
  linesOfCategories,
  pricesAhead,
  type TilePrices,
  tilePrices,
} from "./rules/landing_sections";
import { preOrderMenu } from "./rules/pre_order_meal";
import { timeToThinkOffer } from "./rules/time_to_think";
import { showPreOrderMealDialog } from "./views/pre_order_meal_dialog";

const MENUS = ["MEAL_ORDER", "EYPOML"];

/** The extras that people can have for their order. */
export class BookingExtraServicesLandingCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  readonly pricePanel = new SlidingPanelController();
  /** Empty when the airline has switched everything off; nothing before its answer, which is there before the others. */
  @observableRef accessor pageConfig: ExtraServicePageConfig | undefined;
  /** All that the tiles are made of is there. */
  @observable accessor isLoaded = false;
  /** People see them: now they can go on. */
  @observable accessor areTilesSeen = false;
  /** The order is being read or changed: the tiles stay, but nothing can be done with them. */
  @observable accessor isBusy = false;
  /** People are on their way to the next page. */
  @observable accessor isLeaving = false;
  /** Why there are no tiles. */
  @observableRef accessor loadError: BookingErrorInfo | undefined;
  /** Why something that people wanted has failed. */
  @observableRef accessor pageError: BookingErrorInfo | undefined;
  /** What has become of people's newsletter is told for a while. */
  @observable accessor alertVisible = true;
  /** So is that they have lost meals, whatever they do with the other notice. */
  @observable accessor haveMealsGone = false;
  readonly #loading = this.latestRun();
  /** A hold can be kept even if the airline doesn't offer it any more. */
  #earlierHold: TimeToThinkSelection | undefined;
  #offersMeals = true;
  /** The category whose page people have opened last. */
  #openedCategory = "";

  override onStart(): void {
    // Found while the catalogue is on its way, too: the first time takes a slow phone far longer than the next.
    this.watch(
      () => this.#prices,
      () => {},
    );
    void this.initialise();
  }

  /** People have read it and gone on. What fails from now on waits for them. */
  override onCovered(): void {
    this.pageError = undefined;
  }

  override onShownAgain(): void {
    void this.#bringUpToDate();
  }

  /** The way back is closed: the order is made. */
  override onBack(): boolean {
    if (!this.isLeaving && !this.pricePanel.collapsed) void this.pricePanel.close();
    return true;
  }

  @computed get sections(): readonly LandingSection[] {
    return this.#buildSections(this.#prices);
  }

  /**
   * Those that a screen shows, for the first picture. They are there before the catalogue, as if all were on sale: what is drawn
   * unseen until then takes a slow phone less time afterwards. Banners on top take the room of two.
   */
  @computed get firstSections(): readonly LandingSection[] {
    const room = screen.height - (this.topBanners.length ? 500 : 240);
    const prices = this.isLoaded ? this.#prices : this.#offer && pricesAhead(this.#offer);
    return this.#buildSections(prices, Math.max(1, Math.ceil(room / 145)));
  }

  @computed get topBanners(): readonly PageBanner[] {
    return pageBanners(this.pageConfig?.placeholderContent, "top");
  }

  #buildSections(prices: TilePrices | undefined, most?: number): readonly LandingSection[] {
    const { orderDetails: order } = this.booking;
    if (!order || !this.#offer || !prices) return [];
    return buildLandingSections({ ...this.#offer, order }, prices, most);
  }

  /** As far as it is there. */
  @computed get #offer(): LandingOffer | undefined {
    const { pageConfig, booking } = this;
    const { servicesCatalogue: catalogue = { data: {} }, extraServiceConfig } = booking;
    return pageConfig && { catalogue, config: extraServiceConfig?.data ?? {}, pageConfig };
  }

  @computed get #prices(): TilePrices | undefined {
    return this.#offer && tilePrices(this.#offer, this.#ways);
  }

  /** The same as long as the order has the same flights, whatever else changes in it. */
  @computed({ equals: sameWays }) get #ways(): readonly Way[] {
    const { airBounds = [] } = this.booking.orderDetails?.data ?? {};
    return airBounds.map(({ flights = [] }) => flights.map(({ id = "" }) => id));
  }

  /** What the next page tells of the booking. */
  @computed get #analytics(): BookingAnalyticsContext {
    return buildBookingAnalyticsContext(this.booking);
  }

  /** People can go on with what they have. */
  @computed get isOpen(): boolean {
    return this.isLoaded && this.areTilesSeen && !this.isBusy && !this.incompleteBundle;
  }

  /** A bundle still needs its seat. */
  @computed get incompleteBundle(): boolean {
    return lacksBundleSeat(this.booking.orderDetails?.data);
  }

  /** In the currency of the tiles. */
  @computed get cost(): TripCost | undefined {
    return inOrderCurrency(tripCost(this.booking));
  }

  get isTripSummaryEnabled(): boolean {
    return this.pageConfig?.tripSummaryPage?.shouldDisplay ?? false;
  }

  /** The screen before the next page, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    const { tripSummaryPage, paymentPage } = this.pageConfig ?? {};
    return loadingScreen(this.isTripSummaryEnabled ? tripSummaryPage : paymentPage);
  }

  /** The hold that people can choose, or have chosen before. */
  @computed get hold(): TimeToThinkSelection | undefined {
    const isOffered = this.pageConfig?.timeToThink?.shouldDisplay && this.isTripSummaryEnabled;
    const { servicesCatalogue } = this.booking;
    const offer = isOffered ? timeToThinkOffer(servicesCatalogue?.data.services ?? []) : undefined;
    return offer ?? this.#earlierHold;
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
    this.pageError = undefined;
    this.pageConfig = undefined;
    this.isLoaded = false;
    this.areTilesSeen = false;
    const loadPageConfig = async () => {
      const config = await fetchExtraServicePageConfig(service, signal);
      if (!signal.aborted) this.pageConfig = config?.data ?? {};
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
        // Whoever has chosen it before gets the hold as it is offered now.
        if (booking.timeToThinkChoice) booking.timeToThinkChoice = this.hold;
        this.isLoaded = true;
      });
    } catch (error) {
      if (!signal.aborted) this.loadError = this.#explain(error);
      return;
    }
    await new Promise<void>((shown) => this.own(afterPicture(shown)));
    this.areTilesSeen = true;
    // Kept up to date from now on, it holds up no tap on a tile.
    this.watch(
      () => this.#analytics,
      () => {},
    );
    if (orderedMeals(booking).length || areMealsLeaving(booking)) await this.#checkMeals();
    this.offerPreOrderMeal();
  }

  /** What people have done on another page may have changed the order. */
  async #bringUpToDate(): Promise<void> {
    const { booking } = this;
    if (!this.isLoaded || this.isBusy) return;
    // Another order has taken the place of the one that this was offered for.
    if (!booking.servicesCatalogue) return this.initialise();
    const hasChanged = booking.orderIsOutdated || areExtrasInDoubt(booking);
    if (hasChanged && !(await this.#readOrder())) return;
    if (areMealsLeaving(booking)) await this.#checkMeals();
    if (hasChanged || MENUS.includes(this.#openedCategory)) this.offerPreOrderMeal();
    this.#openedCategory = "";
  }

  #checkMeals(): Promise<boolean> {
    return this.#run(async () => {
      if (await checkMealAvailability(this.booking, this.signal)) this.haveMealsGone = true;
    });
  }

  /** Rejects when it can't be read. What people have lost by a change that broke off, they read above the tiles. */
  async #makeSureOfOrder(signal: AbortSignal): Promise<void> {
    const { booking } = this;
    try {
      await makeSureOfExtras(booking, { signal, isNextTry: areMealsLeaving(booking) });
    } catch (error) {
      if (signal.aborted || booking.orderIsOutdated || areExtrasInDoubt(booking)) throw error;
      this.pageError = this.#explainChange(error);
    }
  }

  /** Answers whether the tiles are those of the order by now. */
  async #readOrder(): Promise<boolean> {
    const signal = this.#loading.start();
    this.isBusy = true;
    try {
      await this.#makeSureOfOrder(signal);
      return !signal.aborted;
    } catch (error) {
      if (signal.aborted) return false;
      this.loadError = this.#explain(error);
      // What it has told was told before.
      this.alertVisible = false;
      this.haveMealsGone = false;
      return false;
    } finally {
      if (!signal.aborted) this.isBusy = false;
    }
  }

  /** Changes something in the order, while the tiles rest. Answers whether it has worked. */
  async #run(step: () => Promise<unknown>): Promise<boolean> {
    this.isBusy = true;
    this.pageError = undefined;
    try {
      await step();
      return true;
    } catch (error) {
      if (!this.signal.aborted) this.pageError = this.#explainChange(error);
      return false;
    } finally {
      this.isBusy = false;
    }
  }

  #explainChange(error: unknown): BookingErrorInfo | undefined {
    return handleExtrasFailure(error, { route: LANDING, pageTitle: translate("booking_extra_services") });
  }

  #explain(error: unknown): BookingErrorInfo | undefined {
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

  /** The code of the tiles' pages, in their order. */
  readonly fetchTilePages = (): Promise<void> =>
    fetchServicePages(this.sections.flatMap(({ cards }) => cards.map(({ categoryCode }) => categoryCode)));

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
    const { booking, pageConfig } = this;
    this.#openedCategory = category;
    const context = this.#analytics;
    openServicePageForCategory(category, { booking, pageConfig, excludedPaxIds, context });
  }

  /** The new bundle's page opens only once the old one has gone. */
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

  /** Answers whether the order, as it is by now, holds none of them. What came with a bundle stays. */
  async deleteServicesOfCategories(categories: readonly string[]): Promise<boolean> {
    const { booking } = this;
    if (this.isBusy) return false;
    let isPaid = false;
    const hasWorked = await this.#run(async () => {
      isPaid = await confirmIfPaid(booking);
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
    const { booking, pageConfig } = this;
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

  /** To the summary of the trip or to the payment. */
  async continueFromLanding(): Promise<void> {
    const { booking, isTripSummaryEnabled: showsTripSummary } = this;
    if (this.isLeaving || this.isBusy) return;
    trackLandingAction(showsTripSummary ? "Confirm" : "Review and pay");
    // Nobody pays before they know.
    if (areMealsLeaving(booking) && (!(await this.#checkMeals()) || this.haveMealsGone)) return;
    this.isLeaving = true;
    this.pageError = undefined;
    const onNextPage = () => {
      this.isLeaving = false;
    };
    try {
      const payment = await proceedToPayment(booking, { route: LANDING, showsTripSummary, onNextPage });
      if (payment.ending === "refused") this.pageError = payment.error;
      if (payment.ending === "wants extras") await this.returnToExtraServicesLanding();
    } catch (error) {
      if (!this.signal.aborted) this.pageError = this.#explain(error);
    } finally {
      this.isLeaving = false;
    }
  }

  /** People want other extras instead of paying. */
  async returnToExtraServicesLanding(): Promise<void> {
    const { flightInfo } = this.#analytics;
    trackLandingAction("Edit Extra Services", { flightInfo });
    this.booking.noteOrderChange();
    await this.#readOrder();
  }

  openCartFromLanding(): void {
    void appNavigator.open("/cart_page", { ...this.#analytics });
  }

  async closeLanding(): Promise<void> {
    const { booking } = this;
    const hasLeft = await confirmLeaveBooking();
    if (hasLeft) void deleteUnpaidOrder(booking.unpaidOrder, booking);
  }
}

function sameWays(one: readonly Way[], other: readonly Way[]): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
