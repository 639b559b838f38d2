import { computed, observable, observableRef } from "mobx";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import { loadExtraServiceConfig } from "#/booking/config/extra_service_config";
import { currentBookingState } from "#/booking/engine/current_booking";
import { insurancesToPay } from "#/booking/model/insurance_offers";
import { formatTripAmount, insuranceToPay, tripCost } from "#/booking/model/trip_cost";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { ask } from "#/design/base/panels/ask";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";
import { buildExtraSummary, type ExtraSummaryCategory } from "./rules/extra_summary";
import type { ExtrasSummaryArguments } from "./summary_routes";

const SUMMARY = "/extra_service_trip_summary_page";

/** All extras that an order holds, to be read once more before the payment. */
export class ExtraServiceTripSummaryCtrl extends BaseCtrl {
  readonly booking = currentBookingState();
  /** Whether the app knows how extras are shown, or couldn't find out. */
  @observable accessor ready = false;
  @observableRef accessor error: BookingErrorInfo | undefined;

  constructor(readonly args: ExtrasSummaryArguments) {
    super();
  }

  override onStart(): void {
    void this.load();
  }

  async load(): Promise<void> {
    this.ready = false;
    this.error = undefined;
    try {
      await loadExtraServiceConfig(this.booking, this.signal);
    } catch (failure) {
      if (this.signal.aborted) return;
      this.error = handleBookingError(failure, {
        route: SUMMARY,
        pageTitle: translate("booking_extra_services"),
        endingCodes: EXIT_CODES,
      });
    }
    this.ready = true;
  }

  @computed get categories(): readonly ExtraSummaryCategory[] {
    const { booking, args } = this;
    const { insuranceCommission } = booking.tripSummaryPageConfigs.get(booking.sessionToken ?? "") ?? {};
    const cost = tripCost(booking);
    return buildExtraSummary({
      order: args.orderDetailResponse,
      config: booking.extraServiceConfig?.data ?? {},
      insurances: insurancesToPay(insuranceToPay(booking), args.orderDetailResponse.data.insurances),
      commission: insuranceCommission?.attributes?.percentage ?? 0,
      formatAmount: (amount) => formatTripAmount(cost, amount),
    });
  }

  async confirmEdit(): Promise<void> {
    const isSure = await ask({
      title: translate("booking_edit_extra_services"),
      message: translate("booking_edit_added_extra_services"),
      yes: translate("booking_go_to_extras"),
      no: translate("booking_cancel"),
      hasCross: true,
    });
    if (isSure) this.goToExtras();
  }

  goToExtras(): void {
    const { flightInfo } = buildBookingAnalyticsContext(this.booking);
    trackButtonTap("Edit Extra Services", SUMMARY, { siteSection: BOOKING_SITE_SECTION, flightInfo });
    void appNavigator.openAbove("/booking_passengers_info", "/booking_extra_services_landing_page");
  }
}
