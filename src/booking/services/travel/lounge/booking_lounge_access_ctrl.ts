import type { ConfigLocalization } from "#/booking/model/extra_service_config";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { PassengerServicesCtrl } from "#/booking/services/passenger_services_ctrl";
import type { ServiceWay } from "#/booking/services/rules/service_ways";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { sentText } from "#/design/base/texts/translation_helpers";

/** The choice of a lounge, or of another service at the airport, before a flight. */
export class BookingLoungeAccessCtrl extends PassengerServicesCtrl {
  constructor({ title, category }: ServicePageArguments) {
    super({ route: "/booking_lounge_access", title, category });
  }

  protected findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return this.buildWays({ order, per: "flight" });
  }

  override get tabs(): readonly ServiceWay[] {
    return this.ways;
  }

  /** The picture and the text with which the airline presents these services. */
  get introduction(): { readonly picture: string; readonly text: ConfigLocalization["subDescription"] } {
    const [display] = this.displays.values();
    return { picture: display?.image?.mobile ?? "", text: sentText(display?.localization?.subDescription) };
  }
}
