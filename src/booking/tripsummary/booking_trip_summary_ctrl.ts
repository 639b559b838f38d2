import { computed, observable, observableRef } from "mobx";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchPaymentPageConfig, fetchTripSummaryPageConfig } from "#/booking/config/page_config_calls";
import type { TripSummaryPageConfig } from "#/booking/config/trip_summary_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { refreshOrder } from "#/booking/engine/refresh_order";
import { type TripCost, tripCost } from "#/booking/model/trip_cost";
import { proceedToPayment } from "#/booking/payment/proceed_to_payment";
import { checkMealAvailability } from "#/booking/services/check_meal_availability";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { InsuranceAndCurrency, type TripSummaryWork } from "./insurance_and_currency";
import { countExtraServiceCategories } from "./rules/trip_facts";
import { TRIP_SUMMARY, trackTripSummaryAction } from "./trip_summary_tracking";
import { PASSENGERS, returnToExtrasLanding } from "./trip_summary_ways";

/** The last look at a trip before its payment: loads all that stands on it, and has people pay. */
export class BookingTripSummaryCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  /** Whether people have come straight from the passengers: the order is made, and there is no way back. */
  readonly hideBackButton = appNavigator.previousRouteName === PASSENGERS;
  @observable accessor isLoading = true;
  /** Why there is nothing to see. */
  @observableRef accessor pageError: BookingErrorInfo | undefined;
  @observableRef accessor config: TripSummaryPageConfig = {};
  @observable accessor removedUnavailableMeals = false;
  /** Whether people are told what has become of their wishes. That ends after a while. */
  @observable accessor noticeVisible = true;
  readonly work = this.oneAtATime<TripSummaryWork, BookingErrorInfo>((error) => this.#explain(error));
  readonly choices = new InsuranceAndCurrency({
    booking: this.booking,
    work: this.work,
    leadOn: (step) => this.leadOn(step),
  });

  override onStart(): void {
    void this.initialise();
  }

  override onShownAgain(): void {
    if (this.booking.orderIsOutdated && !this.isLoading && !this.work.current) void this.#readOrderAgain();
  }

  override onBack(): boolean {
    return this.hideBackButton || this.work.current !== undefined;
  }

  @computed get cost(): TripCost | undefined {
    return tripCost(this.booking);
  }

  @computed get extraServiceCategories(): number {
    const { orderDetails, extraServiceConfig } = this.booking;
    return countExtraServiceCategories(orderDetails?.data ?? {}, extraServiceConfig);
  }

  /** The loading screen before the payment, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    return this.work.current === "to payment" ? loadingScreen(this.config.paymentPage) : undefined;
  }

  /** Loads the page, which needs its configuration and the order. Whatever else can't be loaded is missing on it. */
  async initialise(): Promise<void> {
    const { booking, signal } = this;
    const service = getBookingApiService(() => booking);
    this.isLoading = true;
    this.pageError = undefined;
    this.work.failure = undefined;
    try {
      const [config] = await Promise.all([
        fetchTripSummaryPageConfig(service, signal),
        (!booking.orderDetails || booking.orderIsOutdated) && refreshOrder(booking, signal),
      ]);
      booking.tripSummaryPageConfigs.set(booking.sessionToken ?? "", config?.data);
      this.config = config?.data ?? {};
    } catch (error) {
      if (!signal.aborted) this.pageError = this.#explain(error);
      return;
    }
    await this.#loadOffers();
    await this.#removeUnavailableMeals();
    this.isLoading = false;
  }

  async #loadOffers(): Promise<void> {
    const { booking, signal, config } = this;
    const service = getBookingApiService(() => booking);
    const noteFailure = (error: unknown) => {
      if (!signal.aborted) classifyBookingError(error, TRIP_SUMMARY);
      return undefined;
    };
    const loadPaymentPageConfig = async () => {
      booking.paymentPageConfig ??= await fetchPaymentPageConfig(service, signal);
    };
    await Promise.all([
      this.choices.load(config, { signal, noteFailure }),
      loadExtraServiceConfig(booking, signal).catch(noteFailure),
      loadPaymentPageConfig().catch(noteFailure),
    ]);
  }

  async #removeUnavailableMeals(): Promise<void> {
    try {
      if (await checkMealAvailability(this.booking, this.signal)) this.removedUnavailableMeals = true;
    } catch (error) {
      if (!this.signal.aborted) this.work.failure = this.#explain(error);
    }
  }

  async #readOrderAgain(): Promise<void> {
    try {
      await refreshOrder(this.booking, this.signal);
    } catch (error) {
      if (!this.signal.aborted) this.work.failure = this.#explain(error);
    }
  }

  /** Brings the order in line with what people have chosen, and has them pay for it. */
  async continueToPayment(): Promise<void> {
    const { booking } = this;
    if (!this.choices.areComplete || this.choices.areOpen) return;
    await this.work.run("to payment", async () => {
      trackTripSummaryAction(booking, "Continue");
      const payment = await proceedToPayment(booking, {
        route: TRIP_SUMMARY,
        showsTripSummary: false,
        onNextPage: () => this.work.pause(),
      });
      if (payment.ending === "refused") this.work.failure = payment.error;
      if (payment.ending === "wants extras") returnToExtrasLanding(booking);
    });
  }

  leaveBooking(): void {
    void confirmLeaveBooking();
  }

  #explain(error: unknown): BookingErrorInfo | undefined {
    return handleBookingError(error, {
      route: TRIP_SUMMARY,
      pageTitle: translate("booking_trip_summary"),
      endingCodes: EXIT_CODES,
      defaultTitle: "booking_general_error_title",
    });
  }
}
