import { computed, observable, observableRef, runInAction } from "mobx";
import { AnalyticsComponentType } from "#/analytics/tracking";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { type LoadingScreen, loadingScreen } from "#/booking/config/loading_screens";
import { fetchPaymentPageConfig, fetchTripSummaryPageConfig } from "#/booking/config/page_config_calls";
import type { TripSummaryPageConfig } from "#/booking/config/trip_summary_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import {
  fetchInsuranceOffers,
  fetchMcpCurrencyOffers,
  fetchStaticInsuranceConfig,
} from "#/booking/engine/offer_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import {
  type InsuranceConfigResponse,
  type InsuranceOffer,
  type InsuranceOffersResponse,
  NO_INSURANCE,
} from "#/booking/model/insurance_offers";
import { orderPrice } from "#/booking/model/order_facts";
import type { DisplayCurrency } from "#/booking/model/payment_choices";
import { formatTripAmount, type TripCost, tripCost } from "#/booking/model/trip_cost";
import { removeTimeToThink } from "#/booking/payment/align_time_to_think";
import { leaveBooking } from "#/booking/payment/leave_booking";
import { confirmIfPaid } from "#/booking/payment/open_confirmation";
import { proceedToPayment } from "#/booking/payment/proceed_to_payment";
import { checkMealAvailability } from "#/booking/services/check_meal_availability";
import {
  applyConfirmedChoice,
  currencyQuestion,
  insuranceQuestion,
} from "#/booking/shared/cards/confirmed_choice";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { buildFlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { isSecureAddress } from "#/core/addresses";
import { openLinkTarget } from "#/core/link_target";
import { ask } from "#/design/base/panels/ask";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";
import insuranceTexts from "./insurance_built_in_texts";
import { paymentCurrencies } from "./rules/payment_currencies";
import { restoreInsurance } from "./rules/restored_insurance";
import { countExtraServiceCategories } from "./rules/trip_facts";
import { TRIP_SUMMARY, trackTripSummaryAction } from "./trip_summary_tracking";

const PASSENGERS = "/booking_passengers_info";

/** What keeps people from doing anything else. */
type Work = "changing the order" | "to payment";

/** The last look at a trip before its payment. What people choose here goes to the booking, which all amounts come from. */
export class BookingTripSummaryCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  /** People have come straight from the passengers: the order is made, and there is no way back. */
  readonly hideBackButton = appNavigator.previousRouteName === PASSENGERS;
  @observable accessor isLoading = true;
  /** Why there is nothing to see. */
  @observableRef accessor pageError: BookingErrorInfo | undefined;
  @observableRef accessor config: TripSummaryPageConfig = {};
  @observableRef accessor insuranceOffers: InsuranceOffersResponse | undefined;
  @observableRef accessor offers: readonly InsuranceOffer[] = [];
  /** What people chose at an earlier visit isn't offered any more. */
  @observable accessor hasInsuranceGone = false;
  @observableRef accessor insuranceConfig: InsuranceConfigResponse | undefined;
  /** Beside that of the order. */
  @observableRef accessor currencies: readonly DisplayCurrency[] = [];
  @observable accessor insuranceDeclarationConfirmed = false;
  @observable accessor removedUnavailableMeals = false;
  /** What has become of people's wishes is told for a while. */
  @observable accessor noticeVisible = true;
  readonly work = this.oneAtATime<Work, BookingErrorInfo>((error) => this.#explain(error));
  #isChoosing = false;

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

  get isOnHold(): boolean {
    return this.booking.timeToThinkChoice !== undefined;
  }

  @computed get orderCurrency(): string | undefined {
    return orderPrice(this.booking.orderDetails?.data)?.currencyCode;
  }

  get selectedCurrency(): string | undefined {
    return this.booking.chosenPaymentCurrency?.currencyCode ?? this.orderCurrency;
  }

  /** Empty for no insurance. */
  get selectedInsuranceOfferId(): string {
    return this.booking.chosenInsuranceOffer?.id ?? "";
  }

  @computed get extraServiceCategories(): number {
    const { orderDetails, extraServiceConfig } = this.booking;
    return countExtraServiceCategories(orderDetails?.data ?? {}, extraServiceConfig);
  }

  /** Whoever takes an insurance has to accept its terms. A hold is paid without one. */
  get canContinue(): boolean {
    return (
      this.isOnHold ||
      !this.selectedInsuranceOfferId ||
      !this.offers.length ||
      this.insuranceDeclarationConfirmed
    );
  }

  /** The screen before the payment, as far as the airline has made one. */
  get loader(): LoadingScreen | undefined {
    return this.work.current === "to payment" ? loadingScreen(this.config.paymentPage) : undefined;
  }

  /** The page needs its configuration and the order. Whatever else can't be loaded is missing on it. */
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
    const { booking, signal, config, orderCurrency = "" } = this;
    const service = getBookingApiService(() => booking);
    const orderId = booking.createdOrder?.orderId ?? booking.orderDetails?.data.id ?? "";
    const noteFailure = (error: unknown) => {
      if (!signal.aborted) classifyBookingError(error, TRIP_SUMMARY);
      return undefined;
    };
    const loadPaymentPageConfig = async () => {
      booking.paymentPageConfig ??= await fetchPaymentPageConfig(service, signal);
    };
    const [insurances, currencies, insuranceConfig] = await Promise.all([
      config.travelInsurance?.shouldDisplay
        ? fetchInsuranceOffers(service, orderId, signal).catch(noteFailure)
        : undefined,
      config.mcp?.isEnabled
        ? fetchMcpCurrencyOffers(service, orderCurrency, signal).catch((error) => {
            this.work.failure = { description: translate("dsp_error_desc_mcp") };
            return noteFailure(error);
          })
        : undefined,
      fetchStaticInsuranceConfig(service, signal).catch(noteFailure),
      loadExtraServiceConfig(booking, signal).catch(noteFailure),
      loadPaymentPageConfig().catch(noteFailure),
    ]);
    if (signal.aborted) return;
    runInAction(() => {
      this.insuranceOffers = insurances;
      this.insuranceConfig = insuranceConfig;
      this.currencies = paymentCurrencies(currencies, orderCurrency, booking.orderDetails?.dictionaries);
      this.#restoreChoices();
    });
  }

  /** What people chose at an earlier visit holds, as far as it is still offered, and at today's price. */
  #restoreChoices(): void {
    const { booking, insuranceOffers, currencies } = this;
    const { chosenInsuranceOffer, chosenPaymentCurrency: currency, orderDetails } = booking;
    const { offers, chosen, hasGone } = restoreInsurance(
      chosenInsuranceOffer,
      insuranceOffers?.data.items,
      orderDetails?.data.insurances,
    );
    if (hasGone) addBuiltInTexts(insuranceTexts);
    this.offers = offers;
    this.hasInsuranceGone = hasGone;
    booking.chosenInsuranceOffer = chosen;
    booking.chosenPaymentCurrency = currencies.find((other) => other.currencyCode === currency?.currencyCode);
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

  /** It is paid in its own currency, and not while a booking is on hold. */
  insuranceNeedsChange({ id }: InsuranceOffer): boolean {
    return Boolean(id) && (this.isOnHold || this.selectedCurrency !== this.#insuranceCurrency);
  }

  currencyNeedsChange(code: string): boolean {
    return this.isOnHold || (Boolean(this.selectedInsuranceOfferId) && code !== this.#insuranceCurrency);
  }

  get #insuranceCurrency(): string | undefined {
    return this.offers[0]?.prices?.totalPrice?.original?.currencyCode ?? this.orderCurrency;
  }

  /** `NO_INSURANCE` for none. */
  async selectInsurance(offer: InsuranceOffer, name: string): Promise<void> {
    const { booking } = this;
    await this.#choose(insuranceQuestion, {
      choose: () => {
        const component = AnalyticsComponentType.radioButton;
        afterPicture(() => this.trackTripSummaryAction(`insurance:${name}`, { component }));
        return offer;
      },
      changesMore: (chosen) => this.insuranceNeedsChange(chosen),
      trackedAs: this.isOnHold ? "add ZQinsure & remove TTT" : "add ZQinsure & set default currency",
      apply: (chosen) => {
        if (chosen.id && this.selectedCurrency !== this.#insuranceCurrency)
          booking.chosenPaymentCurrency = this.#currencyOf(this.#insuranceCurrency);
        booking.chosenInsuranceOffer = chosen;
      },
    });
  }

  async selectCurrency(): Promise<void> {
    const { booking } = this;
    await this.#choose(currencyQuestion, {
      choose: async () => {
        const code = await this.openCurrencySheet();
        return code === this.selectedCurrency ? undefined : code;
      },
      changesMore: (code) => this.currencyNeedsChange(code),
      trackedAs: this.isOnHold ? "Change Currency & Remove TTT" : "Change Currency & Remove Insurance",
      apply: (code) => {
        if (this.currencyNeedsChange(code)) {
          booking.chosenInsuranceOffer = NO_INSURANCE;
          this.insuranceDeclarationConfirmed = false;
        }
        booking.chosenPaymentCurrency = this.#currencyOf(code);
      },
    });
  }

  /** Nothing for the currency of the order itself. */
  #currencyOf(code: string | undefined): DisplayCurrency | undefined {
    return this.currencies.find(({ currencyCode }) => currencyCode === code);
  }

  /** One at a time. If it changes more than what people have tapped, they are asked before and told afterwards. */
  async #choose<Choice>(
    question: Parameters<typeof applyConfirmedChoice>[0],
    {
      choose,
      changesMore,
      trackedAs,
      apply,
    }: {
      choose: () => Promise<Choice | undefined> | Choice;
      changesMore: (choice: Choice) => boolean;
      trackedAs: string;
      apply: (choice: Choice) => void;
    },
  ): Promise<void> {
    if (this.#isChoosing || this.work.current) return;
    this.#isChoosing = true;
    const { isOnHold } = this;
    try {
      await applyConfirmedChoice(question, {
        choose,
        needsConfirmation: changesMore,
        isOnHold,
        apply: async (choice) => {
          const hasChangedMore = changesMore(choice);
          if (hasChangedMore) this.trackTripSummaryAction(trackedAs);
          if (hasChangedMore && isOnHold && !(await this.removeTimeToThink())) return;
          runInAction(() => apply(choice));
          if (hasChangedMore) this.leadOn(() => void this.#tellOfUpdate());
        },
      });
    } finally {
      this.#isChoosing = false;
    }
  }

  #tellOfUpdate(): Promise<unknown> {
    return ask({
      title: translate("booking_trip_updated"),
      message: translate("booking_trip_updated_desc"),
      yes: translate("booking_okay"),
      hasCross: true,
    });
  }

  /** Answers whether the booking isn't on hold any more. */
  async removeTimeToThink(): Promise<boolean> {
    let isRemoved = false;
    await this.work.run("changing the order", async () => {
      if (await confirmIfPaid(this.booking)) return;
      await removeTimeToThink(this.booking);
      isRemoved = true;
    });
    return isRemoved;
  }

  /** The order's own currency comes first. */
  openCurrencySheet(): Promise<string | undefined> {
    const { orderCurrency = "", currencies, selectedCurrency } = this;
    this.trackTripSummaryAction("select currency");
    return showOptionSheet({
      title: translate("booking_currency"),
      info: translate("currency_change_info_text"),
      items: [orderCurrency, ...currencies.map(({ currencyCode = "" }) => currencyCode)],
      optionOf: (code) => ({ id: code, label: this.currencyText(code) }),
      selected: selectedCurrency,
    }).then((code) => {
      if (code !== undefined)
        this.trackTripSummaryAction("Currency change", {
          component: AnalyticsComponentType.dropdown,
          attributes: [{ key: "currency", value: this.currencyText(code) }],
        });
      return code;
    });
  }

  currencyText(code: string | undefined): string {
    if (!code) return translate("booking_currency");
    if (code === this.orderCurrency) return translate("default_currency");
    return translate(`custom-multi-currency-selector-pres.currencyDescription.${code}`);
  }

  confirmDeclaration(isConfirmed: boolean): void {
    this.insuranceDeclarationConfirmed = isConfirmed;
    if (isConfirmed)
      this.trackTripSummaryAction("I understand and accept the insurance and mutual cover conditions", {
        component: AnalyticsComponentType.checkbox,
      });
  }

  /** Brings the order in line with what people have chosen, and has them pay for it. */
  async continueToPayment(): Promise<void> {
    const { booking } = this;
    if (!this.canContinue || this.#isChoosing) return;
    await this.work.run("to payment", async () => {
      this.trackTripSummaryAction("Continue");
      const payment = await proceedToPayment(booking, {
        route: TRIP_SUMMARY,
        showsTripSummary: false,
        onNextPage: () => this.work.pause(),
      });
      if (payment.ending === "refused") this.work.failure = payment.error;
      if (payment.ending === "wants extras") this.returnToExtrasLanding();
    });
  }

  returnToExtrasLanding(): void {
    this.trackTripSummaryAction("Edit Extra Services");
    void appNavigator.openAbove(PASSENGERS, "/booking_extra_services_landing_page", {
      ...buildBookingAnalyticsContext(this.booking),
    });
  }

  /** Where the terms of an offer stand. Empty when nobody has said so. */
  policyLink({ productCode = "" }: InsuranceOffer): string {
    const link = this.insuranceConfig?.data[productCode]?.links[0]?.link ?? "";
    return isSecureAddress(link) ? link : "";
  }

  openInsurancePolicy(offer: InsuranceOffer): void {
    this.#openDocument(this.policyLink(offer), translate("booking_insurance_policy"));
  }

  openInsuranceTerms(url: string): void {
    this.#openDocument(url, translate("booking_terms_conditions"));
  }

  #openDocument(url: string, title: string): void {
    if (!isSecureAddress(url)) return;
    this.trackTripSummaryAction(`deepLink:${url}`);
    if (url.endsWith(".pdf")) void appNavigator.open("/pdf_viewer", { title, url });
    else void openLinkTarget(url);
  }

  openExtraServices(): void {
    const { booking, cost } = this;
    if (!booking.orderDetails) return;
    void appNavigator.open("/extra_service_trip_summary_page", {
      orderDetailResponse: booking.orderDetails,
      fareFreezeExpiryTime: booking.timeToThinkChoice?.expiry,
      fareFreezePayBalance: formatTripAmount(cost),
      ...buildBookingAnalyticsContext(booking),
    });
    this.trackTripSummaryAction("Extra services");
  }

  openPassengerContact(): void {
    void appNavigator.open("/trip_summary_passenger_contact_page", {
      ...buildBookingAnalyticsContext(this.booking),
    });
    this.trackTripSummaryAction("Passenger & contact details");
  }

  openPriceDetails(): void {
    void appNavigator.open("/booking_trip_summary_side_sheet_page", {
      ...buildBookingAnalyticsContext(this.booking),
    });
    this.trackTripSummaryAction("price details");
  }

  openTripDetails(): void {
    this.trackTripSummaryAction("Trip details");
    openTripDetails(buildFlightDetailsData(this.booking));
  }

  leaveBooking(): void {
    void leaveBooking(this.booking);
  }

  trackTripSummaryAction(label: string, options?: Parameters<typeof trackTripSummaryAction>[2]): void {
    trackTripSummaryAction(this.booking, label, options);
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
