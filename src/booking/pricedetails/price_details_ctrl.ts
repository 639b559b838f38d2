import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { currentBookingState } from "#/booking/engine/current_booking";
import { insurancesToPay } from "#/booking/model/insurance_offers";
import { insuranceToPay, type TripCost, tripCost } from "#/booking/model/trip_cost";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { isOrder, loadShownBooking } from "./calls/shown_booking";
import { buildCartPriceDetails, buildOrderPriceDetails, type PriceDetailsData } from "./rules/price_details";
import { SheetContent } from "./sheet_content";

interface ShownPrice {
  readonly details: PriceDetailsData;
  readonly cost: TripCost | undefined;
}

/** The parts of a trip's price. */
export class PriceDetailsCtrl extends BaseCtrl {
  readonly price = new SheetContent<ShownPrice>("priceDetails", () => this.#read(currentBookingState()));

  override onStart(): void {
    void this.price.load();
  }

  async #read(booking: BookingStateDataProvider): Promise<ShownPrice> {
    const shown = await loadShownBooking(booking);
    if (!isOrder(shown)) return { details: buildCartPriceDetails(shown.cart), cost: tripCost(booking) };
    const config = await loadExtraServiceConfig(booking, this.signal);
    const { insuranceCommission } = booking.tripSummaryPageConfigs.get(booking.sessionToken ?? "") ?? {};
    const details = buildOrderPriceDetails(shown.order, {
      serviceConfig: config.data,
      insurances: insurancesToPay(insuranceToPay(booking), shown.order.data.insurances),
      insuranceCommission: insuranceCommission?.attributes?.percentage,
    });
    return { details, cost: tripCost(booking) };
  }
}
