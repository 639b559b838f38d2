import { computed, observable } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap, trackPageView } from "#/analytics/tracking";
import { currentBookingState } from "#/booking/engine/current_booking";
import { formatBookingAmount } from "#/booking/model/amounts";
import type { ExtraServiceConfigItem } from "#/booking/model/extra_service_config";
import type { BookingOrder, OrderDetailsResponse } from "#/booking/model/order";
import { currencyDecimals, orderPrice } from "#/booking/model/order_facts";
import { normaliseServiceCode, serviceCode, serviceName } from "#/booking/model/service_codes";
import { isFreeService, type ServiceTotal, totalOf } from "#/booking/model/service_prices";
import type { ServiceRequestItem } from "#/booking/model/service_requests";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { handleExtrasFailure } from "#/booking/shared/errors/extras_failure";
import {
  areExtrasUnsure,
  bringBackExtras,
  changeExtras,
  makeSureOfExtras,
} from "#/booking/shared/extras/change_extras";
import type { RemovedExtra } from "#/booking/shared/extras/removed_extras";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { requireId } from "#/core/http/require_id";
import { sentText } from "#/design/base/texts/translation_helpers";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { type BookingErrorInfo, classifyBookingError } from "#/travel/failures/classify_error";

/** The changes that the order lacks of people's choices. */
export interface ServiceChanges {
  /** The ids of the lines of seats to remove. */
  readonly seatIds: readonly string[];
  /** The ids of the lines of services to remove. */
  readonly serviceIds: readonly string[];
  readonly additions: readonly ServiceRequestItem[];
}

export interface ServiceTab {
  readonly origin?: string | undefined;
  readonly destination?: string | undefined;
}

export interface ServicePageFacts {
  /** The page's route, for the airline's reports. */
  readonly route: string;
  readonly title: string;
  readonly category: string;
}

/**
 * The base of all pages on which people choose extras for an order. A page says what is chosen and what that changes;
 * confirming, its failures and the way back are here.
 */
export abstract class ServicePageCtrl extends BaseCtrl {
  /** The booking that people are changing. Another one may begin meanwhile. */
  readonly booking = currentBookingState();
  readonly work = this.oneAtATime<"reading the order" | "changing the order", BookingErrorInfo>((failure) => {
    const { route, title: pageTitle } = this.facts;
    return handleExtrasFailure(failure, { route, pageTitle });
  });
  /** The position of the tab in sight among `tabs`. */
  @observable accessor selectedTab = 0;
  /** The name by which the airline's reports know the tap on the button that changes the order. */
  protected readonly confirmTap: string = "Confirm";
  #hasReportedAbsence = false;
  #isOnlyReading = false;
  /** The extras that had to go in a change of which people never heard that it was made, and the order before that. */
  #gone: readonly RemovedExtra[] = [];
  #orderBefore: OrderDetailsResponse | undefined;

  constructor(readonly facts: ServicePageFacts) {
    super();
  }

  /** The choices compared with an order: nothing in it when both are the same. */
  protected abstract changesTo(order: OrderDetailsResponse | undefined): ServiceChanges;
  /** The price of each service chosen, booked ones included. */
  abstract get chosenPrices(): readonly (ServicePrice | undefined)[];

  /** Asks people before something goes that they haven't removed themselves. Without a question, nothing. */
  protected askBefore(_changes: ServiceChanges): Promise<boolean | undefined> | undefined {
    return undefined;
  }

  /** Goes on once the order holds everything that is chosen. */
  protected finish(): void {
    this.closePage();
  }

  /**
   * Keeps people on the page while the order is being changed. Only a change has to be waited for. Whoever leaves before it has
   * been sent calls it off.
   */
  override onBack(): boolean {
    return this.work.current === "changing the order" && !this.#isOnlyReading;
  }

  get order(): Partial<BookingOrder> {
    return this.booking.orderDetails?.data ?? {};
  }

  /** All that is on sale for the order. */
  get catalogue(): readonly CatalogueService[] {
    return this.booking.servicesCatalogue?.data.services ?? [];
  }

  /** The categories whose services the page sells. */
  protected get categories(): readonly string[] {
    return [this.facts.category];
  }

  /** How the airline has the services of the page shown, by their codes. */
  @computed get displays(): ReadonlyMap<string, ExtraServiceConfigItem> {
    const { services = {} } = this.booking.extraServiceConfig?.data ?? {};
    return new Map(
      Object.entries(services).filter(([, { category = "" }]) => this.categories.includes(category)),
    );
  }

  /** The services of the catalogue that the page sells. */
  @computed get services(): readonly CatalogueService[] {
    return this.catalogue.filter((service) => this.displays.has(normaliseServiceCode(serviceCode(service))));
  }

  /** Whether nothing that the page sells costs anything. */
  @computed get isFree(): boolean {
    return this.services.length > 0 && this.services.every(isFreeService);
  }

  nameOf(service: CatalogueService): string {
    const display = this.displays.get(normaliseServiceCode(serviceCode(service)));
    return sentText(display?.localization?.title, serviceName(service));
  }

  /** The flights or directions of a page that shows one after the other. */
  get tabs(): readonly ServiceTab[] {
    return [];
  }

  get hasNextTab(): boolean {
    return this.selectedTab < this.tabs.length - 1;
  }

  /** Shows a flight or direction. Each counts as a page. */
  selectTab(tab: number): void {
    this.selectedTab = tab;
    afterPicture(() => {
      const { flightInfo, productListItems } = buildBookingAnalyticsContext(this.booking);
      trackPageView(this.facts.route, { siteSection: BOOKING_SITE_SECTION, flightInfo, productListItems });
    });
  }

  /** The changes for the order as it is by now. */
  @computed get changes(): ServiceChanges {
    return this.changesTo(this.booking.orderDetails);
  }

  /** Whether something is to be confirmed, or may be: nobody knows how the last change has ended. */
  @computed get hasChanges(): boolean {
    return areExtrasUnsure(this.booking) || Object.values(this.changes).some(({ length }) => length > 0);
  }

  @computed get total(): ServiceTotal {
    return totalOf(this.chosenPrices);
  }

  /** An amount as people read it: "-" for one that nobody knows. */
  amountText(amount: number | undefined, currency = orderPrice(this.order)?.currencyCode): string {
    if (amount === undefined) return "-";
    const { orderDetails, servicesCatalogue } = this.booking;
    const decimals = currencyDecimals(currency, orderDetails?.dictionaries, servicesCatalogue?.dictionaries);
    return formatBookingAmount(amount, decimals, { currency });
  }

  /** The price that somebody pays for one or several services. */
  priceText(prices: readonly (ServicePrice | undefined)[]): string {
    const { total, currencyCode } = totalOf(prices);
    return total === 0 ? translate("booking_free_charge") : this.amountText(total, currencyCode);
  }

  /** Tells the airline of a tap. People see what it does before anybody else hears of it. */
  trackTap(name: string): void {
    afterPicture(() => {
      const { flightInfo } = buildBookingAnalyticsContext(this.booking);
      trackButtonTap(name, this.facts.route, { siteSection: BOOKING_SITE_SECTION, flightInfo });
    });
  }

  /**
   * Tells the airline that there is nothing to offer, for `UnavailableServiceNotice`. It hears of that once, however many
   * flights lack something.
   */
  reportAbsence(defaultDescription: string): void {
    if (this.#hasReportedAbsence) return;
    this.#hasReportedAbsence = true;
    classifyBookingError(undefined, this.facts.route, { defaultDescription });
  }

  /** Reads the order after a change without an answer, so that the page begins with what the order holds. */
  override onReady(): void {
    const { booking, signal } = this;
    if (areExtrasUnsure(booking))
      void this.work.run("reading the order", () => makeSureOfExtras(booking, { signal }));
  }

  /** Brings the order in line with the choices: with all of them, or it stays as it was. */
  async confirm(): Promise<void> {
    if (this.work.current) return;
    this.trackTap(this.confirmTap);
    await this.work.run("changing the order", async () => {
      const { booking } = this;
      if (await leadOnIfPaid(booking)) return;
      this.#isOnlyReading = true;
      const gone = await makeSureOfExtras(booking, { signal: this.signal, isNextTry: true }).finally(() => {
        this.#isOnlyReading = false;
      });
      if (gone.length) this.#gone = gone;
      const { changes } = this;
      const wantedAgain = this.#findWantedAgain();
      // A service that can't be added mustn't cost people what they have.
      for (const { serviceId } of changes.additions) requireId(serviceId);
      const answer = this.askBefore(changes);
      if (answer) {
        const goOn = this.work.pause();
        if (!(await answer)) return;
        goOn();
      }
      const { additions: services, ...removals } = changes;
      if (!this.#gone.length) this.#orderBefore = booking.orderDetails;
      await changeExtras(booking, this.order, { ...removals, services });
      await bringBackExtras(booking, wantedAgain);
      this.leadOn(() => this.finish(), { orLater: true });
    });
  }

  /** The extras that have gone, but could have stayed with the choices as they are now. */
  #findWantedAgain(): readonly RemovedExtra[] {
    if (!this.#gone.length) return [];
    const { seatIds, serviceIds } = this.changesTo(this.#orderBefore);
    return this.#gone.filter(({ lineId }) => ![...seatIds, ...serviceIds].includes(lineId));
  }
}
