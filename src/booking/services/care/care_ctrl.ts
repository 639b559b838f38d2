import type { OrderDetailsResponse } from "#/booking/model/order";
import { PassengerServicesCtrl } from "#/booking/services/passenger_services_ctrl";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";

/** The base of the pages on which people say, flight by flight, what each of them needs on board or at the airport. */
export abstract class CareCtrl extends PassengerServicesCtrl {
  protected findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return this.buildWays({ order, per: "flight" });
  }

  /** Whether nothing costs anything, as where there is nothing on sale. */
  override get isFree(): boolean {
    return super.isFree || !this.services.length;
  }

  /** The names of what a passenger has chosen, as in "Vegan meal, Kosher meal". */
  chosenNames(passenger: ServicePassenger): string {
    return this.selection
      .chosenBy(passenger)
      .map(({ service }) => this.nameOf(service))
      .join(", ");
  }

  clearAll(): void {
    for (const { passengers } of this.ways)
      for (const passenger of passengers) this.selection.choose(passenger, []);
  }
}
