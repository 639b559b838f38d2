import type { ServicePrice } from "#/booking/model/services_catalogue";
import { buildServiceWays, type ServiceOffer, type ServiceWay } from "./rules/service_ways";
import { type ServiceChanges, ServicePageCtrl } from "./service_page_ctrl";
import { ServiceSelection } from "./service_selection";

/** The base of the pages on which each passenger has services of their own on each flight or direction. */
export abstract class PassengerServicesCtrl extends ServicePageCtrl {
  readonly selection = new ServiceSelection(() => this.ways.flatMap(({ passengers }) => passengers));

  /** Computed from the order as it is now. */
  abstract get ways(): readonly ServiceWay[];

  /** The page begins where there is something to have. */
  override onStart(): void {
    const first = this.ways.findIndex(({ passengers }) => passengers.length > 0);
    if (this.tabs[first]) this.selectedTab = first;
  }

  /** Those for the services of the page. */
  protected buildWays(kind: Pick<ServiceOffer, "per" | "fits" | "matches">): ServiceWay[] {
    const codes = new Set(this.displays.keys());
    return buildServiceWays({ order: this.booking.orderDetails, services: this.services, codes, ...kind });
  }

  get changes(): ServiceChanges {
    return { seatIds: [], ...this.selection.changes };
  }

  get chosenPrices(): readonly (ServicePrice | undefined)[] {
    return this.selection.prices;
  }
}
