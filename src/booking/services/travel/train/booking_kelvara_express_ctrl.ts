import type { OrderDetailsResponse } from "#/booking/model/order";
import { PassengerServicesCtrl } from "#/booking/services/passenger_services_ctrl";
import type { ServiceWay } from "#/booking/services/rules/service_ways";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { fitsOneFlight } from "#/booking/services/travel/fits_one_flight";

/** The airport that the train goes to. */
const HUB = "QVZ";

/**
 * The choice of train journeys: people go to the airport before they leave Kelvara, or into the city once they have landed
 * there.
 */
export class BookingKelvaraExpressCtrl extends PassengerServicesCtrl {
  constructor({ title, category }: ServicePageArguments) {
    super({ route: "/booking_kelvara_express", title, category });
  }

  protected findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return this.buildWays({ order, per: "direction", fits: fitsOneFlight }).filter(
      ({ origin, destination }) => origin === HUB || destination === HUB,
    );
  }
}

/** Whether people need the train before their flight. */
export const goesToAirport = ({ origin }: ServiceWay): boolean => origin === HUB;
