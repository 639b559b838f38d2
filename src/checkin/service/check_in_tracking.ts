import { trackProductAdd } from "#/analytics/commerce_events";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { type PageViewOptions, trackButtonTap, trackPageView } from "#/analytics/tracking";
import type { AnalyticsFlightInfo, XdmProductListItem } from "#/analytics/xdm_event";
import type { CheckInUnpaidItem } from "./records/unpaid_items";

/** What people do while checking in: `trackCheckInAction("Check-in", "/check_in")`. */
export const trackCheckInAction = (label: string, route: string, flightInfo?: AnalyticsFlightInfo): void =>
  trackButtonTap(label, route, { siteSection: CHECK_IN_SITE_SECTION, flightInfo });

/** A page on which something is for sale. */
export const trackCheckInProducts = (
  route: string,
  options: Pick<PageViewOptions, "subSection" | "productListItems" | "flightInfo"> = {},
): boolean => trackPageView(route, { ...options, siteSection: CHECK_IN_SITE_SECTION });

export const trackCheckInProductAdd = (
  eventType: "addToCart" | "lounge addToCart",
  route: string,
  productListItems: readonly XdmProductListItem[],
): boolean =>
  trackProductAdd({ eventType, pageName: route, productListItems, siteSection: CHECK_IN_SITE_SECTION });

/** The category that something unpaid has in reports. */
export const categoryOfUnpaidItem = ({ itemId = "" }: CheckInUnpaidItem) => ({ categoryID: itemId });
