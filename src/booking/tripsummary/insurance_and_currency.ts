import { action, computed, observable, observableRef } from "mobx";
import { AnalyticsComponentType, type TapOptions } from "#/analytics/tracking";
import type { TripSummaryPageConfig } from "#/booking/config/trip_summary_page_config";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  fetchInsuranceOffers,
  fetchMcpCurrencyOffers,
  fetchStaticInsuranceConfig,
} from "#/booking/engine/offer_calls";
import {
  type InsuranceConfigResponse,
  type InsuranceOffer,
  type InsuranceOffersResponse,
  NO_INSURANCE,
} from "#/booking/model/insurance_offers";
import { orderPrice } from "#/booking/model/order_facts";
import type { DisplayCurrency } from "#/booking/model/payment_choices";
import { removeTimeToThink } from "#/booking/payment/align_time_to_think";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import {
  applyConfirmedChoice,
  currencyQuestion,
  insuranceQuestion,
} from "#/booking/shared/cards/confirmed_choice";
import { isSecureAddress } from "#/core/addresses";
import { ask } from "#/design/base/panels/ask";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import type { PageWork } from "#/toolkit/page_work";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import insuranceTexts from "./insurance_built_in_texts";
import { paymentCurrencies } from "./rules/payment_currencies";
import { restoreInsurance } from "./rules/restored_insurance";
import { trackTripSummaryAction } from "./trip_summary_tracking";

/** The work that keeps people from doing anything else on the trip summary. */
export type TripSummaryWork = "changing the order" | "to payment";

interface Page {
  readonly booking: BookingStateDataProvider;
  readonly work: PageWork<TripSummaryWork, BookingErrorInfo>;
  /** Takes a step if people are still on the page. */
  readonly leadOn: (step: () => unknown) => void;
}

/**
 * The insurance and the currency that people choose before they pay. Both go to the booking. An insurance is paid in the
 * booking's own currency and not while it is on hold, so one choice can undo another: people are asked before.
 */
export class InsuranceAndCurrency {
  @observableRef accessor insuranceOffers: InsuranceOffersResponse | undefined;
  @observableRef accessor offers: readonly InsuranceOffer[] = [];
  /** Whether the insurance that people chose at an earlier visit isn't offered any more. */
  @observable accessor hasInsuranceGone = false;
  @observable accessor insuranceDeclarationConfirmed = false;
  /** The currencies to pay in beside that of the order. */
  @observableRef accessor currencies: readonly DisplayCurrency[] = [];
  @observableRef accessor #insuranceConfig: InsuranceConfigResponse | undefined;
  readonly #page: Page;
  #isChoosing = false;

  constructor(page: Page) {
    this.#page = page;
  }

  /** Whether people are being asked, so that nobody knows yet what they will pay. */
  get areOpen(): boolean {
    return this.#isChoosing;
  }

  get #isOnHold(): boolean {
    return this.#page.booking.timeToThinkChoice !== undefined;
  }

  @computed get orderCurrency(): string | undefined {
    return orderPrice(this.#page.booking.orderDetails?.data)?.currencyCode;
  }

  get selectedCurrency(): string | undefined {
    return this.#page.booking.chosenPaymentCurrency?.currencyCode ?? this.orderCurrency;
  }

  /** The id of the chosen insurance. Empty for none. */
  get selectedInsuranceOfferId(): string {
    return this.#page.booking.chosenInsuranceOffer?.id ?? "";
  }

  /**
   * Whether people can pay with their choice. Whoever takes an insurance has to accept its terms. A hold is paid without one.
   */
  get areComplete(): boolean {
    return (
      this.#isOnHold ||
      !this.selectedInsuranceOfferId ||
      !this.offers.length ||
      this.insuranceDeclarationConfirmed
    );
  }

  /** Loads the insurances and the currencies. What can't be loaded isn't offered; `noteFailure` hears of it. */
  async load(
    { travelInsurance, mcp }: TripSummaryPageConfig,
    { signal, noteFailure }: { signal: AbortSignal; noteFailure: (error: unknown) => undefined },
  ): Promise<void> {
    const { booking, work } = this.#page;
    const { orderCurrency = "" } = this;
    const service = getBookingApiService(() => booking);
    const orderId = booking.createdOrder?.orderId ?? booking.orderDetails?.data.id ?? "";
    const [insurances, currencies, insuranceConfig] = await Promise.all([
      travelInsurance?.shouldDisplay
        ? fetchInsuranceOffers(service, orderId, signal).catch(noteFailure)
        : undefined,
      mcp?.isEnabled
        ? fetchMcpCurrencyOffers(service, orderCurrency, signal).catch((error) => {
            work.failure = { description: translate("dsp_error_desc_mcp") };
            return noteFailure(error);
          })
        : undefined,
      fetchStaticInsuranceConfig(service, signal).catch(noteFailure),
    ]);
    if (signal.aborted) return;
    this.#insuranceConfig = insuranceConfig;
    this.#offer(insurances, paymentCurrencies(currencies, orderCurrency, booking.orderDetails?.dictionaries));
  }

  /**
   * Offers what has been loaded. What people chose at an earlier visit holds, as far as it is still offered, and at today's
   * price.
   */
  @action #offer(
    insurances: InsuranceOffersResponse | undefined,
    currencies: readonly DisplayCurrency[],
  ): void {
    const { booking } = this.#page;
    const { chosenInsuranceOffer, chosenPaymentCurrency: currency, orderDetails } = booking;
    const { offers, chosen, hasGone } = restoreInsurance(
      chosenInsuranceOffer,
      insurances?.data.items,
      orderDetails?.data.insurances,
    );
    if (hasGone) addBuiltInTexts(insuranceTexts);
    this.insuranceOffers = insurances;
    this.offers = offers;
    this.hasInsuranceGone = hasGone;
    this.currencies = currencies;
    booking.chosenInsuranceOffer = chosen;
    booking.chosenPaymentCurrency = this.#currencyOf(currency?.currencyCode);
  }

  insuranceNeedsChange({ id }: InsuranceOffer): boolean {
    return Boolean(id) && (this.#isOnHold || this.selectedCurrency !== this.#insuranceCurrency);
  }

  currencyNeedsChange(code: string): boolean {
    return this.#isOnHold || (Boolean(this.selectedInsuranceOfferId) && code !== this.#insuranceCurrency);
  }

  get #insuranceCurrency(): string | undefined {
    return this.offers[0]?.prices?.totalPrice?.original?.currencyCode ?? this.orderCurrency;
  }

  /** Takes an insurance, or `NO_INSURANCE` for none. */
  async selectInsurance(offer: InsuranceOffer, name: string): Promise<void> {
    const { booking } = this.#page;
    await this.#choose(insuranceQuestion, {
      choose: () => {
        const component = AnalyticsComponentType.radioButton;
        afterPicture(() => this.#track(`insurance:${name}`, { component }));
        return offer;
      },
      changesMore: (chosen) => this.insuranceNeedsChange(chosen),
      trackedAs: this.#isOnHold ? "add ZQinsure & remove TTT" : "add ZQinsure & set default currency",
      apply: (chosen) => {
        if (chosen.id && this.selectedCurrency !== this.#insuranceCurrency)
          booking.chosenPaymentCurrency = this.#currencyOf(this.#insuranceCurrency);
        booking.chosenInsuranceOffer = chosen;
      },
    });
  }

  async selectCurrency(): Promise<void> {
    const { booking } = this.#page;
    await this.#choose(currencyQuestion, {
      choose: async () => {
        const code = await this.openCurrencySheet();
        return code === this.selectedCurrency ? undefined : code;
      },
      changesMore: (code) => this.currencyNeedsChange(code),
      trackedAs: this.#isOnHold ? "Change Currency & Remove TTT" : "Change Currency & Remove Insurance",
      apply: (code) => {
        if (this.currencyNeedsChange(code)) {
          booking.chosenInsuranceOffer = NO_INSURANCE;
          this.insuranceDeclarationConfirmed = false;
        }
        booking.chosenPaymentCurrency = this.#currencyOf(code);
      },
    });
  }

  /** The currency of a code. Nothing for that of the order itself. */
  #currencyOf(code: string | undefined): DisplayCurrency | undefined {
    return this.currencies.find(({ currencyCode }) => currencyCode === code);
  }

  /**
   * Has people make one choice at a time. If it changes more than what they have tapped, they are asked before and told
   * afterwards.
   */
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
    if (this.#isChoosing || this.#page.work.current) return;
    this.#isChoosing = true;
    const isOnHold = this.#isOnHold;
    try {
      await applyConfirmedChoice(question, {
        choose,
        needsConfirmation: changesMore,
        isOnHold,
        apply: async (choice) => {
          const hasChangedMore = changesMore(choice);
          if (hasChangedMore) this.#track(trackedAs);
          if (hasChangedMore && isOnHold && !(await this.#removeTimeToThink())) return;
          action(apply)(choice);
          if (hasChangedMore) this.#page.leadOn(() => void tellOfUpdate());
        },
      });
    } finally {
      this.#isChoosing = false;
    }
  }

  /** Removes the hold. Answers whether the booking isn't on hold any more. */
  async #removeTimeToThink(): Promise<boolean> {
    const { booking, work } = this.#page;
    let isRemoved = false;
    await work.run("changing the order", async () => {
      if (await leadOnIfPaid(booking)) return;
      await removeTimeToThink(booking);
      isRemoved = true;
    });
    return isRemoved;
  }

  /** Asks for a currency. The order's own comes first. */
  async openCurrencySheet(): Promise<string | undefined> {
    const { orderCurrency = "", currencies, selectedCurrency } = this;
    this.#track("select currency");
    const code = await showOptionSheet({
      title: translate("booking_currency"),
      info: translate("currency_change_info_text"),
      items: [orderCurrency, ...currencies.map(({ currencyCode = "" }) => currencyCode)],
      optionOf: (each) => ({ id: each, label: this.currencyText(each) }),
      selected: selectedCurrency,
    });
    if (code !== undefined)
      this.#track("Currency change", {
        component: AnalyticsComponentType.dropdown,
        attributes: [{ key: "currency", value: this.currencyText(code) }],
      });
    return code;
  }

  currencyText(code: string | undefined): string {
    if (!code) return translate("booking_currency");
    if (code === this.orderCurrency) return translate("default_currency");
    const name = this.#currencyOf(code)?.currencyName;
    return translateOrFallback(
      `custom-multi-currency-selector-pres.currencyDescription.${code}`,
      name ? `${code} - ${name}` : code,
    );
  }

  confirmDeclaration(isConfirmed: boolean): void {
    this.insuranceDeclarationConfirmed = isConfirmed;
    if (isConfirmed)
      this.#track("I understand and accept the insurance and mutual cover conditions", {
        component: AnalyticsComponentType.checkbox,
      });
  }

  /** The address of an offer's terms. Empty when nobody has said so. */
  policyLink({ productCode = "" }: InsuranceOffer): string {
    const link = this.#insuranceConfig?.data[productCode]?.links[0]?.link ?? "";
    return isSecureAddress(link) ? link : "";
  }

  #track(label: string, options?: TapOptions): void {
    trackTripSummaryAction(this.#page.booking, label, options);
  }
}

function tellOfUpdate(): Promise<unknown> {
  return ask({
    title: translate("booking_trip_updated"),
    message: translate("booking_trip_updated_desc"),
    yes: translate("booking_okay"),
    hasCross: true,
  });
}
