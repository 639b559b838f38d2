import { action, computed, observable, observableRef, runInAction } from "mobx";
import { AnalyticsComponentType } from "#/analytics/tracking";
import type { CartSummaryPageConfig } from "#/booking/config/cart_summary_page_config";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchCartSummaryPageConfig } from "#/booking/config/page_config_calls";
import { shareItinerary } from "#/booking/confirmation/share_itinerary";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { totalToPay } from "#/booking/fare/rules/selection_facts";
import { lacksBundleSeat } from "#/booking/model/bundled_lines";
import { insurancesToPay } from "#/booking/model/insurance_offers";
import { isStillAhead, type TimeToThinkSelection } from "#/booking/model/payment_choices";
import {
  currentOrder,
  formatTripAmount,
  insuranceToPay,
  type TripCost,
  tripCost,
} from "#/booking/model/trip_cost";
import { confirmNewOrder } from "#/booking/payment/confirm_new_order";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { prepareOrder } from "#/booking/payment/prepare_order";
import { proceedToPayment } from "#/booking/payment/proceed_to_payment";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import {
  areExtrasUnsure,
  changeExtras,
  makeSureOfExtras,
  readExtras,
} from "#/booking/shared/extras/change_extras";
import { doubtResolver } from "#/booking/shared/extras/resolve_doubt";
import { buildFlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { buildBookedFlightInfo } from "#/booking/shared/tracking/booked_flight_info";
import { ask } from "#/design/base/panels/ask";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { CART, hasBookingBelow, openExtras, openFares, openPassengers, trackCartTap } from "./cart_ways";
import { readBooking } from "./read_booking";
import { buildCartSummary, type CartSummary } from "./rules/cart_summary";
import { buildServiceGroups, type CartServiceGroup, stillHeld } from "./rules/service_groups";
import { type NextStep, nextStep } from "./rules/what_is_missing";

/** The work that keeps people from doing anything else. */
type Work = "removing" | "to extras" | "to payment";

/** The cart: what people have booked so far. It follows the booking state; what is read here goes there. */
export class CartCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  readonly pricePanel = new SlidingPanelController({ shown: false });
  readonly #itineraryIndex: number;
  @observable accessor isLoading = true;
  /** Why nothing could be loaded. */
  @observableRef accessor loadError: BookingErrorInfo | undefined;
  /**
   * Whether the extras are being read again: what people have changed is in sight already, but not yet what the trip costs with
   * it.
   */
  @observable accessor #isReadingExtras = false;
  @observableRef accessor config: CartSummaryPageConfig | undefined;
  readonly work = this.oneAtATime<Work, BookingErrorInfo>((error) => this.#explain(error));
  readonly #resolveDoubt = doubtResolver({
    booking: this.booking,
    work: this.work,
    signal: this.signal,
    isInFront: () => this.isInFront,
    read: () => this.#readExtras(),
  });
  /** The last hold that people had chosen, so that they can choose it again. It was offered for one order. */
  @observableRef accessor #lastHold:
    | { readonly orderId: string | undefined; readonly hold: TimeToThinkSelection }
    | undefined;

  constructor(itineraryIndex = 0) {
    super();
    this.#itineraryIndex = itineraryIndex;
  }

  override onStart(): void {
    this.watch(
      () => areExtrasUnsure(this.booking) && !this.work.current,
      (isInDoubt) => isInDoubt && this.#resolveDoubt(),
    );
    void this.load();
  }

  override onShownAgain(): void {
    if (this.booking.orderIsOutdated && !this.isLoading && !this.work.current) void this.#readOrderAgain();
  }

  override onBack(): boolean {
    if (this.work.current) return true;
    const { pricePanel, booking } = this;
    if (pricePanel.shown && !pricePanel.collapsed) {
      void pricePanel.close();
      return true;
    }
    if (hasBookingBelow(booking)) return false;
    openFares(booking, this.#itineraryIndex);
    return true;
  }

  @computed get summary(): CartSummary {
    return buildCartSummary(this.booking);
  }

  @computed get cost(): TripCost | undefined {
    return tripCost(this.booking);
  }

  /** The price of the trip. Before there is a cart, it is the sum that people have read beside the fares. */
  @computed get totalText(): string | undefined {
    const { cost, booking } = this;
    if (this.#isReadingExtras) return undefined;
    if (cost || booking.cart) return formatTripAmount(cost, cost?.toPayNow);
    const chosen = [...booking.selectedAirBounds].sort(([one], [other]) => one - other);
    return totalToPay(chosen.map(([, selection]) => selection));
  }

  @computed get serviceGroups(): readonly CartServiceGroup[] {
    const { booking } = this;
    const order = currentOrder(booking);
    if (!order) return [];
    return buildServiceGroups(order, {
      config: booking.extraServiceConfig?.data,
      insurances: insurancesToPay(insuranceToPay(booking), order.data.insurances),
    });
  }

  /** The hold that people have chosen, or may choose again. */
  @computed get hold(): TimeToThinkSelection | undefined {
    const { timeToThinkChoice, createdOrder } = this.booking;
    if (!this.summary.isOrdered) return undefined;
    const last = this.#lastHold?.orderId === createdOrder?.orderId ? this.#lastHold?.hold : undefined;
    const hold = timeToThinkChoice ?? last;
    return hold && isStillAhead(hold) ? hold : undefined;
  }

  @computed get next(): NextStep {
    const { data } = currentOrder(this.booking) ?? {};
    const { seats = [], services = [] } = data ?? {};
    return nextStep(this.summary, {
      hasExtras: seats.length + services.length > 0 || this.hold !== undefined,
      lacksSeat: lacksBundleSeat(data),
    });
  }

  /** The loading screen before the next page, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    const { extraServicePage, tripSummaryPage, paymentPage } = this.config ?? {};
    if (this.work.current === "to extras") return loadingScreen(extraServicePage);
    if (this.work.current === "to payment")
      return loadingScreen(tripSummaryPage?.shouldDisplay ? tripSummaryPage : paymentPage);
    return undefined;
  }

  async load(): Promise<void> {
    const { booking, signal } = this;
    this.isLoading = true;
    this.loadError = undefined;
    const service = getBookingApiService(() => booking);
    try {
      const [config] = await Promise.all([
        fetchCartSummaryPageConfig(service, signal),
        loadExtraServiceConfig(booking, signal),
        readBooking(booking, signal),
      ]);
      await this.#readExtras();
      runInAction(() => {
        this.config = config?.data;
        this.isLoading = false;
      });
      void this.pricePanel.show();
      void this.pricePanel.close();
    } catch (error) {
      if (!signal.aborted) this.loadError = this.#explain(error, translate("booking_general_error_title"));
    }
  }

  /** Reads the extras, which the page below may still be changing. */
  async #readExtras(): Promise<void> {
    const { booking, signal } = this;
    if (!currentOrder(booking)) return;
    await readExtras(booking, { signal }, (failure) => {
      this.work.failure = this.#explain(failure);
    });
  }

  async #readOrderAgain(): Promise<void> {
    const { signal } = this;
    this.#isReadingExtras = true;
    try {
      await this.#readExtras();
    } catch (error) {
      if (signal.aborted) return;
      this.work.failure = this.#explain(error);
      this.#resolveDoubt();
    } finally {
      this.#isReadingExtras = false;
    }
  }

  /** Removes all extras of a card, once people are sure. */
  async removeCartService({ removable }: CartServiceGroup): Promise<void> {
    const isSure = await ask({
      title: translate("booking_remove_service"),
      message: translate("booking_remove_service_desc"),
      yes: translate("booking_remove"),
      no: translate("booking_cancel"),
    });
    if (!isSure) return;
    const { booking } = this;
    await this.work.run("removing", async () => {
      if (await leadOnIfPaid(booking)) return;
      await makeSureOfExtras(booking, { isNextTry: true });
      const { data } = booking.orderDetails ?? {};
      const { seats: seatIds, services: serviceIds } = stillHeld(data, removable);
      await changeExtras(booking, data ?? {}, { seatIds, serviceIds });
    });
    if (booking.orderIsOutdated && !areExtrasUnsure(booking)) await this.#readOrderAgain();
  }

  /** Takes the hold into the booking or out of it. The order itself is brought in line on the way to payment. */
  @action setTimeToThink(isOn: boolean): void {
    const { booking, hold } = this;
    if (hold) this.#lastHold = { orderId: booking.createdOrder?.orderId, hold };
    booking.timeToThinkChoice = isOn ? hold : undefined;
    trackCartTap(isOn ? "TTT-On" : "TTT-Off", { component: AnalyticsComponentType.toggleSwitch });
  }

  async reviewAndPay(): Promise<void> {
    const { booking, config } = this;
    if (this.#replacesOrder && !(await confirmNewOrder(booking))) return;
    await this.work.run("to payment", async () => {
      trackCartTap("Review and pay", { flightInfo: buildBookedFlightInfo(booking) });
      const payment = await proceedToPayment(booking, {
        route: CART,
        showsTripSummary: config?.tripSummaryPage?.shouldDisplay ?? false,
        onNextPage: () => this.work.pause(),
      });
      if (payment.ending === "refused") this.work.failure = payment.error;
      if (payment.ending === "wants extras" || payment.ending === "closed") {
        trackCartTap("Edit Extra Services", { flightInfo: buildBookedFlightInfo(booking) });
        openExtras();
      }
    });
  }

  async goToExtras(): Promise<void> {
    const { booking } = this;
    if (this.#replacesOrder && !(await confirmNewOrder(booking))) return;
    await this.work.run("to extras", async () => {
      trackCartTap("To extras");
      const isReady = await prepareOrder(booking, { route: CART, isInFront: () => this.isInFront });
      if (isReady) this.leadOn(openExtras);
    });
  }

  /** Whether a new order is to take the place of one: people have chosen other flights since that was made. */
  get #replacesOrder(): boolean {
    return this.booking.createdOrder !== undefined && !currentOrder(this.booking);
  }

  selectFlight(itineraryIndex: number): void {
    trackCartTap("Select inbound flight");
    openFares(this.booking, itineraryIndex);
  }

  editFlight(itineraryIndex: number): void {
    openFares(this.booking, itineraryIndex);
  }

  fillPassengerDetails(): void {
    trackCartTap("Fill passenger details");
    this.editPassengers();
  }

  editPassengers(): void {
    const { booking, summary } = this;
    // The cart is made with the choice of the last flight.
    if (booking.cartId) openPassengers();
    else openFares(booking, summary.bounds.length - 1);
  }

  editExtras(): void {
    openExtras();
  }

  async share(): Promise<void> {
    const message = await shareItinerary(buildFlightDetailsData(this.booking), this.cost);
    if (message) this.showToaster(message);
  }

  leaveBooking(): void {
    void confirmLeaveBooking();
  }

  #explain(error: unknown, defaultTitle?: string): BookingErrorInfo | undefined {
    const pageTitle = translate("booking_cart");
    return handleBookingError(error, {
      route: CART,
      pageTitle,
      endingCodes: EXIT_CODES,
      ...(defaultTitle && { defaultTitle }),
    });
  }
}
