import { computed } from "mobx";
import type { OrderDetailsResponse } from "#/booking/model/order";
import type { ServicePrice } from "#/booking/model/services_catalogue";
import {
  buildServiceWays,
  type ServiceOffer,
  type ServicePassenger,
  type ServiceWay,
} from "./rules/service_ways";
import { type ServiceChanges, ServicePageCtrl } from "./service_page_ctrl";
import { ServiceSelection } from "./service_selection";

/** The base of the pages on which each passenger has services of their own on each flight or direction. */
export abstract class PassengerServicesCtrl extends ServicePageCtrl {
  readonly selection = new ServiceSelection(() => passengersOf(this.ways));

  /** Finds where people can choose, and what they have there by an order. */
  protected abstract findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[];

  /** The flights or directions on which people can choose, by the order as it is now. */
  @computed get ways(): readonly ServiceWay[] {
    return this.findWays(this.booking.orderDetails);
  }

  /** Does the same as `findWays`, but doesn't find those of the order as it is now again. */
  protected waysOf(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return order === this.booking.orderDetails ? this.ways : this.findWays(order);
  }

  /** Begins with the first tab on which there is something to have. */
  override onStart(): void {
    const first = this.ways.findIndex(({ passengers }) => passengers.length > 0);
    if (this.tabs[first]) this.selectedTab = first;
  }

  /** The flights or directions for the services of the page. */
  protected buildWays(offer: Pick<ServiceOffer, "order" | "per" | "fits" | "matches">): ServiceWay[] {
    return buildServiceWays({ services: this.services, codes: new Set(this.displays.keys()), ...offer });
  }

  protected changesTo(order: OrderDetailsResponse | undefined): ServiceChanges {
    return { seatIds: [], ...this.selection.changesFor(passengersOf(this.waysOf(order))) };
  }

  get chosenPrices(): readonly (ServicePrice | undefined)[] {
    return this.selection.prices;
  }
}

const passengersOf = (ways: readonly ServiceWay[]): readonly ServicePassenger[] =>
  ways.flatMap(({ passengers }) => passengers);
