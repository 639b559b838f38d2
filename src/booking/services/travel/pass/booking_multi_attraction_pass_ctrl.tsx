import type { OrderDetailsResponse } from "#/booking/model/order";
import { priceFor } from "#/booking/model/service_prices";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { PassengerServicesCtrl } from "#/booking/services/passenger_services_ctrl";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import { fitsOneFlight } from "#/booking/services/travel/fits_one_flight";
import { openLinkTarget } from "#/core/link_target";
import { sentText } from "#/design/base/texts/translation_helpers";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { translate } from "#/toolkit/translations";
import { passGuideAddress } from "./pass_guide";

/** The choice of a pass for the sights of the city that people fly to. */
export class BookingMultiAttractionPassCtrl extends PassengerServicesCtrl {
  constructor({ title, category }: ServicePageArguments) {
    super({ route: "/booking_multi_attraction_pass", title, category });
  }

  /** The first direction that leads to the city. */
  protected findWays(order: OrderDetailsResponse | undefined): readonly ServiceWay[] {
    return this.buildWays({ order, per: "direction", fits: fitsOneFlight })
      .filter(({ passengers }) => passengers.length)
      .slice(0, 1);
  }

  get picture(): string {
    return [...this.displays.values()].at(-1)?.image?.mobile ?? "";
  }

  /** The airline's description of the pass. */
  get description(): string {
    const { categories } = this.booking.extraServiceConfig?.data ?? {};
    return sentText(categories?.[this.facts.category]?.localization?.description);
  }

  /** Has people choose a pass. Nobody can give one back here, only take another one. */
  async choosePass(passenger: ServicePassenger): Promise<void> {
    const { selection } = this;
    const pass = await showOptionSheet<CatalogueService>({
      title: translate("booking_number_of_days"),
      items: passenger.offered,
      selected: selection.chosenBy(passenger).at(-1)?.service,
      optionOf: (service) => ({
        id: service.id,
        label: this.nameOf(service),
        trailing: <b>{this.priceText([priceFor(service, passenger.travelerId)])}</b>,
      }),
    });
    if (!pass) return;
    this.trackTap(`Selected number of days-${this.nameOf(pass)}`);
    selection.chooseOne(passenger, pass);
  }

  openGuidebook(): Promise<unknown> {
    const address = passGuideAddress(this.facts.category);
    this.trackTap(`deepLink:${address}`);
    return openLinkTarget(address);
  }
}
