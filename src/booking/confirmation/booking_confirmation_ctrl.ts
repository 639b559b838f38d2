import { action, computed, observable, observableRef } from "mobx";
import { trackPurchase } from "#/analytics/commerce_events";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap, trackError } from "#/analytics/tracking";
import type { ConfirmationPageConfig } from "#/booking/config/confirmation_page_config";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { fetchConfirmationPageConfig } from "#/booking/config/page_config_calls";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState, installBookingState } from "#/booking/engine/current_booking";
import type { KnownOrder, OrderKey } from "#/booking/engine/known_order";
import { confirmBookingOrder } from "#/booking/engine/order_calls";
import { hasArrived } from "#/booking/engine/order_money";
import { orderPayments } from "#/booking/engine/order_payments";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import { type TripCost, tripCost } from "#/booking/model/trip_cost";
import { trackAbandonCart } from "#/booking/payment/abandoned_cart";
import {
  completeConfirmation,
  confirmationRequest,
  paidCurrency,
  withConfirmedPrices,
} from "#/booking/payment/open_orders/confirmation_request";
import { isIssuedTicket, type ShownOrder } from "#/booking/payment/open_orders/shown_order";
import { payForOrder } from "#/booking/payment/pay_for_order";
import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { formatDeadline } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { today } from "#/core/dates/calendar_days";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { openLinkTarget } from "#/core/link_target";
import { settings } from "#/core/settings";
import { selectTabInFront } from "#/pages/navigation/navigation_in_front";
import { MY_TRIPS_TAB } from "#/pages/navigation/tab_page";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { readBookingCountries } from "#/travel/lists/countries_and_airlines";
import { keepIncompleteBooking } from "#/trips/store/incomplete_bookings";
import { storeTripByReference } from "#/trips/store/store_trip_by_reference";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { classifyConfirmationError } from "./classify_confirmation_error";
import { completedCart } from "./rules/completion";
import { describeContacts, describePassengers } from "./rules/passenger_texts";
import { describePayment } from "./rules/payment_message";
import { buildPurchase } from "./rules/purchase";
import { buildServiceSummary } from "./rules/service_summary";
import { shareItinerary } from "./share_itinerary";

const CONFIRMATION = "/booking_confirmation_page";
const PRICE_DETAILS = "/booking_trip_summary_side_sheet_page";

/** How long people look at the page before they know how their payment stands, in milliseconds. */
const READING = 3000;

/**
 * What follows a payment. The money is gone, so nothing here offers to book again: a failure leaves the order in sight, and
 * people can try again.
 */
export class BookingConfirmationCtrl extends BaseCtrl {
  /** The booking that has been paid. Another one may begin above this page. */
  readonly booking = currentBookingState();
  @observableRef accessor payment: PaymentResult;
  /** Whether only the fee for holding the booking has been paid. */
  @observable accessor isOnHold: boolean;
  @observable accessor isBusy = true;
  @observableRef accessor confirmation: OrderConfirmationResponse | undefined;
  /** Why the payment isn't confirmed. */
  @observableRef accessor failure: BookingErrorInfo | undefined;
  /** Why the rest couldn't be paid. */
  @observableRef accessor paymentError: BookingErrorInfo | undefined;
  @observableRef accessor config: ConfirmationPageConfig | undefined;
  readonly #countries = readBookingCountries();
  #paidOn = today();
  #isPaying = false;
  /** Whether the app has heard of the tickets before this page has, which has asked for them once more. */
  #hasCaughtUp = false;
  #extrasLoaded: Promise<unknown> | undefined;
  /** The latest storing of the trip. One follows the other, so that a slow answer doesn't put a paid trip on hold again. */
  #tripStored = Promise.resolve();
  /** Payments that the airline's reports don't know yet. */
  readonly #unreported: PaymentResult[];

  constructor(payment: PaymentResult) {
    super();
    this.payment = payment;
    this.#unreported = [payment];
    this.isOnHold = payment.isTTTInitialPayment ?? this.booking.timeToThinkChoice !== undefined;
  }

  override onStart(): void {
    const { order, booking, payment } = this;
    void orderPayments.hear(order, "paid", { booking, payment });
    void this.#complete();
    this.#loadSurroundings();
    this.watch(
      () => orderPayments.find(order),
      (known) => known && this.#takeNews(known),
    );
  }

  /**
   * Takes up what the app finds out by itself: it goes on asking for the tickets, and whether the rest of a booking on hold has
   * been paid.
   */
  #takeNews({ money }: KnownOrder): void {
    const { payment, state, isRest } = money;
    if (this.isOnHold && isRest && hasArrived(money) && payment) {
      this.#takePayment(payment);
      void this.#complete();
    } else if (state === "confirmed" && (this.failure || !this.confirmation) && !this.isBusy) {
      // The page tries again by itself only once. After that, it is up to people.
      if (!this.#hasCaughtUp) void this.retryConfirmation();
      this.#hasCaughtUp = true;
    }
  }

  override onClose(): void {
    this.#noteRead();
  }

  override onShownAgain(): void {
    if (currentBookingState() !== this.booking) installBookingState(this.booking);
  }

  /** There is no way back into a booking that has been paid. */
  override onBack(): boolean {
    return true;
  }

  get order(): OrderKey {
    const { createdOrder, orderDetails } = this.booking;
    return createdOrder ?? { orderId: orderDetails?.data.id, lastName: orderDetails?.data.lastName };
  }

  @computed get shown(): ShownOrder {
    return this.confirmation ?? this.booking.orderDetails ?? {};
  }

  @computed get trip(): FlightDetailsData {
    const { data, dictionaries } = this.booking.orderDetails ?? {};
    return { bounds: data?.airBounds ?? [], dictionaries: this.confirmation?.dictionaries ?? dictionaries };
  }

  @computed get cost(): TripCost | undefined {
    const { confirmation, booking } = this;
    const { chosenPaymentCurrency } = booking;
    return tripCost(confirmation ? { orderDetails: confirmation, chosenPaymentCurrency } : booking);
  }

  /**
   * Until when the rest of a booking on hold has to be paid, as people read it. Empty when nobody knows it: then no sentence may
   * need it.
   */
  @computed get deadlineText(): string {
    return formatDeadline(this.#deadlineOf(this.payment), sessionLocaleOf(this.booking));
  }

  /** Whether there is a rest to pay, and still the time for it. Once that is over, the airline has given their flights back. */
  @computed get canPayRest(): boolean {
    const deadline = this.#deadlineOf(this.payment)?.getTime() ?? Number.POSITIVE_INFINITY;
    return this.isOnHold && deadline > currentMinute();
  }

  #deadlineOf({ tttExpiryDateTime }: PaymentResult): Date | undefined {
    return parseApiDateTime(tttExpiryDateTime) ?? this.booking.timeToThinkChoice?.expiry;
  }

  @computed get hasTickets(): boolean {
    return this.confirmation?.data.travelDocuments.some(isIssuedTicket) ?? false;
  }

  @computed get status() {
    const { payment, isOnHold, canPayRest, hasTickets, booking } = this;
    const email = this.shown.data?.contacts?.mainContact?.email?.address;
    const session = sessionLocaleOf(booking);
    return describePayment({
      payment,
      paidOn: this.#paidOn,
      isOnHold,
      isHoldOver: isOnHold && !canPayRest,
      hasTickets,
      email,
      session,
    });
  }

  @computed get passengers() {
    return describePassengers(this.shown, this.#countries);
  }

  @computed get contacts() {
    return describeContacts(this.shown);
  }

  @computed get services() {
    const { orderDetails, extraServiceConfig, orderBaggagePolicies } = this.booking;
    return buildServiceSummary(this.shown, {
      config: extraServiceConfig,
      trip: this.trip,
      baggagePolicy: orderBaggagePolicies.get(this.order.orderId ?? ""),
      orderedServices: orderDetails?.data.services,
    });
  }

  /** Confirms the payment again. The engine answers that with the same order. */
  async retryConfirmation(): Promise<void> {
    if (this.#isPaying || this.isBusy) return;
    this.paymentError = undefined;
    const completed = this.#complete({ readsOrder: true });
    this.#loadSurroundings();
    await completed;
  }

  /** The rest of a booking on hold. Whatever keeps people from paying, it stays on hold. */
  async confirmHeldBookingNow(): Promise<void> {
    if (this.#isPaying || this.isBusy || !this.isOnHold) return;
    this.#isPaying = true;
    this.paymentError = undefined;
    const payment = await payForOrder(this.order, {
      route: CONFIRMATION,
      isOnHold: true,
    });
    this.#isPaying = false;
    if (payment.ending === "refused") this.paymentError = payment.error;
    if (payment.ending !== "paid" || orderPayments.find(this.order)?.money.payment) return;
    // The rest was paid in the web, and the engine knows nothing of it.
    this.showToaster({ type: ToastType.neutral, message: translate("booking_already_paid") });
    this.openManageBooking();
  }

  @action #takePayment(payment: PaymentResult): void {
    this.isOnHold = false;
    this.#hasCaughtUp = false;
    this.payment = payment;
    this.#unreported.push(payment);
    this.#paidOn = today();
    this.booking.paymentResult = payment;
    this.booking.timeToThinkChoice = undefined;
  }

  closeConfirmation(): void {
    this.#track("Close");
    void appNavigator.replaceAll("/home", {});
  }

  openPriceSideSheet(): void {
    this.#track("Total price");
    void appNavigator.open(PRICE_DETAILS);
  }

  openBaggagePolicy(): void {
    void appNavigator.open(PRICE_DETAILS, { initialTabViewIndex: 1 });
  }

  /**
   * Opens the booking in "My trips". This page tells what people have booked; once they may have paid, moved or cancelled it in
   * the web, "My trips" knows better.
   */
  openManageBooking(): void {
    const { lastName = "", id: pnrOrEticket = "" } = this.shown.data ?? {};
    selectTabInFront(MY_TRIPS_TAB);
    void appNavigator.openAbove("/home", "/manage_booking", { lastName, pnrOrEticket });
    this.#track("Manage Booking");
  }

  async openEnquiry(): Promise<void> {
    await openLinkTarget(`${settings.helpSite}/faq/s/`);
    this.#track("I have a enquiry");
  }

  async shareItinerary(): Promise<void> {
    const message = await shareItinerary(this.trip, this.cost);
    if (message) this.showToaster(message);
  }

  #track(element: string): void {
    trackButtonTap(element, CONFIRMATION, { siteSection: BOOKING_SITE_SECTION });
  }

  /** What each payment is followed by. It goes on when people leave, since they have paid. */
  async #complete({ readsOrder = !this.booking.orderDetails } = {}): Promise<void> {
    const { booking, payment } = this;
    const service = getBookingApiService(() => booking);
    this.isBusy = true;
    let isConfirmed = false;
    const { orderId: pnr, lastName } = this.order;
    const isRest = !this.isOnHold && orderPayments.find(this.order)?.money.isRest;
    // Should the app end now, the next refresh of the trips finds the booking.
    if (pnr && lastName) await keepIncompleteBooking({ pnr, lastName }).catch(reportFailure);
    try {
      // An order that can't be read can be confirmed all the same.
      if (readsOrder) await refreshOrder(booking).catch(reportFailure);
      const answer = await confirmBookingOrder(service, this.order, confirmationRequest(booking, payment));
      isConfirmed = answer !== undefined;
      this.#show(answer && completeConfirmation(answer, booking.orderDetails));
    } catch (error) {
      this.#show(undefined, classifyConfirmationError(error));
    }
    // What people wait for comes first.
    await new Promise((idle) => requestIdleCallback(idle, { timeout: 1000 }));
    // Until the tickets are there, the app goes on asking for them, also in its next run.
    void orderPayments.hear(this.order, isConfirmed ? "confirmed" : "silence", { isRest });
    this.after(READING, () => this.#noteRead());
    // The trip is stored after a failure, too: the booking may well exist.
    this.#tripStored = this.#tripStored.then(() => this.#storeTrip());
    if (isConfirmed) await this.#report();
  }

  @action #show(answer: OrderConfirmationResponse | undefined, failure?: BookingErrorInfo): void {
    const { booking } = this;
    this.isBusy = false;
    this.failure = failure;
    if (!answer) return;
    this.confirmation = answer;
    if (booking.orderDetails) booking.orderDetails = withConfirmedPrices(booking.orderDetails, answer);
    booking.chosenInsuranceOffer = undefined;
    booking.chosenPaymentCurrency = paidCurrency(answer);
  }

  #noteRead(): void {
    void orderPayments.decide(this.order, { hasRead: "it is paid" });
  }

  async #storeTrip(): Promise<void> {
    const { orderId: bookingReference, lastName } = this.order;
    if (!bookingReference || !lastName) return;
    await storeTripByReference({ bookingReference, lastName, from: "booking_bridge" }).catch(reportFailure);
  }

  async #report(): Promise<void> {
    const { booking } = this;
    if (this.confirmation?.data.travelDocuments.length && !this.hasTickets && !this.isOnHold) {
      trackError(CONFIRMATION, "eTicket generation failed", "UI Error", {
        errorCode: "",
        siteSection: BOOKING_SITE_SECTION,
      });
    }
    // The configuration of the extras says to which categories they belong.
    await this.#extrasLoaded;
    for (const payment of this.#unreported.splice(0)) {
      trackAbandonCart(completedCart(booking, payment, this.#deadlineOf(payment)));
      trackPurchase(buildPurchase(booking, payment));
    }
  }

  /**
   * Loads what stands around the booking. Without it, the page has no banners, no cards of extras and no way to share the trip.
   * Only what is missing is asked for.
   */
  #loadSurroundings(): void {
    this.#extrasLoaded = loadExtraServiceConfig(this.booking).catch(reportFailure);
    if (!this.config) void this.#loadConfig();
  }

  async #loadConfig(): Promise<void> {
    const service = getBookingApiService(() => this.booking);
    try {
      this.config = (await fetchConfirmationPageConfig(service, this.signal))?.data;
    } catch (error) {
      if (!this.signal.aborted) reportFailure(error);
    }
  }
}
