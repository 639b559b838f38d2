import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap, trackError } from "#/analytics/tracking";
import { CheckInFlowStep } from "#/checkin/flow/check_in_flow_steps";
import { categoryOfUnpaidItem, trackCheckInProducts } from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfo } from "#/checkin/service/flight_info";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInUnpaidSummary } from "#/checkin/service/records/unpaid_items";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { isLounge } from "#/travel/lists/lounges";
import { itemsOf, readAmount } from "./rules/extra_entries";

const ROUTE = "/check_in_flow";
const place = { siteSection: CHECK_IN_SITE_SECTION, subSection: CheckInFlowStep.extra_services };

export const trackExtrasTap = (label: string): void => trackButtonTap(label, ROUTE, place);

/** What people have chosen and not paid. */
export function trackExtraServicesProducts(
  { seats, services }: CheckInUnpaidSummary,
  journey: CheckInJourney | undefined,
): void {
  const lounges = itemsOf(services).filter(({ itemType }) => isLounge(itemType));
  trackCheckInProducts(ROUTE, {
    subSection: place.subSection,
    flightInfo: journey && buildCheckInFlightInfo(journey),
    productListItems: [
      {
        productCategories: itemsOf(seats).map(categoryOfUnpaidItem),
        name: "seats-selection",
        currencyCode: seats?.price?.currency,
        priceTotal: readAmount(seats?.price),
        quantity: seats?.unpaidCount,
      },
      {
        productCategories: lounges.map(categoryOfUnpaidItem),
        name: "lounge-access",
        currencyCode: services?.price?.currency,
        priceTotal: lounges.reduce((sum, { price }) => sum + readAmount(price), 0),
        quantity: lounges.length,
      },
    ],
  });
}

export function reportBlockedService(): void {
  const text = translateKeyInEnglish("check_in_extra_services_msg_box_blocked_service_desc");
  trackError(ROUTE, text, "UI Error", place);
}
