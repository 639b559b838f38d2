import { observableRef } from "mobx";
import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { loadBaggagePolicies } from "#/booking/pricedetails/calls/baggage_policies";
import { loadShownBooking } from "#/booking/pricedetails/calls/shown_booking";
import { PassengerServicesCtrl } from "#/booking/services/passenger_services_ctrl";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import type { ServiceChanges } from "#/booking/services/service_page_ctrl";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { baggageParameters, isSameBaggage, kilogramsOf } from "#/booking/shared/extras/same_service";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";

const BAGGAGE = "/booking_extra_baggage_page";

/** The choice of baggage: people buy more for a direction, each as much as they need. */
export class BookingExtraBaggageCtrl extends PassengerServicesCtrl {
  /** Why the page couldn't load. */
  @observableRef accessor failure: BookingErrorInfo | undefined;

  constructor({ title, category }: ServicePageArguments) {
    super({ route: BAGGAGE, title, category });
  }

  override onStart(): void {
    super.onStart();
    void this.load();
  }

  /** Asks what baggage is free, unless somebody has looked at it before. */
  async load(): Promise<void> {
    const { booking } = this;
    if (this.policies || !booking.createdOrder) return;
    this.failure = undefined;
    try {
      await loadBaggagePolicies(booking, await loadShownBooking(booking), this.signal);
    } catch (error) {
      if (this.signal.aborted) return;
      this.failure = handleBookingError(error, {
        route: BAGGAGE,
        pageTitle: this.facts.title,
        endingCodes: EXIT_CODES,
        defaultTitle: "booking_general_error_title",
        networkDescription: "booking_retry_error_desc",
      });
    }
  }

  get policies(): BaggagePolicyResponse | undefined {
    return this.booking.orderBaggagePolicies.get(this.booking.createdOrder?.orderId ?? "");
  }

  get isLoading(): boolean {
    return !this.policies && this.booking.createdOrder !== undefined;
  }

  protected findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return this.buildWays({ order, per: "direction", matches: isSameBaggage });
  }

  override get tabs(): readonly ServiceWay[] {
    return this.ways;
  }

  protected override changesTo(order: OrderDetailsResponse | undefined): ServiceChanges {
    const { additions, ...removals } = super.changesTo(order);
    const serviceOf = (id: string | undefined) => this.services.find((service) => service.id === id);
    return {
      ...removals,
      additions: additions.map((item) => ({
        ...item,
        parameters: baggageParameters(serviceOf(item.serviceId)),
      })),
    };
  }

  /** The weight of all bags that a passenger has: one may have come late, beside the one in its place. */
  kilogramsFor(passenger: ServicePassenger): number {
    const chosen = this.selection.chosenBy(passenger);
    return chosen.reduce((sum, { service, count }) => sum + kilogramsOf(service) * count, 0);
  }

  /** Takes back the baggage of everybody on the direction in sight. */
  clearSelection(): void {
    this.trackTap("Clear Selection Yes");
    for (const passenger of this.ways[this.selectedTab]?.passengers ?? [])
      this.selection.choose(passenger, []);
  }
}
