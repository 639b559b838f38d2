import { isObject, type JsonObject } from "#/core/http/answer_reading";
import { logDebug, logRouteSwitch } from "#/core/report/app_log";
import type { PageObserver } from "#/toolkit/page_observer";
import type { PageEntry } from "#/toolkit/stack_entry";
import { type PageViewOptions, resendTabPageView, trackPageView } from "./tracking";

const VOUCHER_SECTION = "zq:app:zqvoucher";

const VOUCHER_ROUTES = new Set([
  "/zqvoucher_new",
  "/zqvoucher_list_page",
  "/zq_voucher_campaign_list_page",
  "/zqvoucher_market_selection_page",
  "/zqvoucher_univ_search_page",
  "/zqvoucher_detail_page",
  "/zqvoucher_details_page",
  "/zqvoucher_qr_scan_page",
  "/zqvoucher_redeem_page_new",
  "/zqvoucher_my_page",
  "/zqvoucher_cart_page",
  "/zqvoucher_cart_success_page",
  "/zq_voucher_help_centre_page",
  "/zq_voucher_bundle_page",
  "/zq_voucher_bundle_page_past",
  "/zqvoucher_search_page",
]);

/** These pages send their views themselves, when they know what they show. */
const SELF_TRACKING_ROUTES = new Set([
  "/zqvoucher_new",
  "/zqvoucher_my_page",
  "/zqvoucher_redeem_page_new",
  "/zqvoucher_qr_scan_page",
  "/zqvoucher",
  "/zqvoucher_details_page",
  "/zqvoucher_cart_page",
]);

/** What these pages show first, whoever opens them. */
const TRACKING_CONTENT: Readonly<Record<string, string>> = {
  "/boarding_pass": "upcoming boarding pass list",
  "/flight_status": "cities",
  "/flight_schedule": "roundTrip",
  "/notification-hub": "All",
};

/** Sends the page views of all routes, from what their arguments say of the page, and logs where people are. */
export const CommonMV: PageObserver = {
  onPageCalled(page) {
    const { name, route } = page;
    const args = page.args as JsonObject;
    if (name === "/detail_page" && args.title) logDebug(`Route Name : ${args.title}`);
    if (SELF_TRACKING_ROUTES.has(name)) return;
    const options: PageViewOptions = {
      subSection: TRACKING_CONTENT[name] ?? textIn(args, "aep-content"),
      siteSection: siteSectionOf(page),
      sessionID: textIn(args, "sessionID"),
      flightInfo: isObject(args.flightInfo) ? args.flightInfo : undefined,
      productListItems: Array.isArray(args.productListItems) ? args.productListItems : undefined,
    };
    if (route.sendsPageView !== false) trackPageView(pageViewRouteName(page), options, page);
    logRouteSwitch(`page_load_${name.replace("/", "")}`);
  },

  onPageShownAgain(page) {
    if ((page.args as JsonObject).ignorePopEvent === true) return;
    if (page.name === "/home") resendTabPageView(page);
    else trackPageView(pageViewRouteName(page), { siteSection: siteSectionOf(page) }, page);
  },
};

export function siteSectionOf({ name, args }: PageEntry): string | undefined {
  return VOUCHER_ROUTES.has(name) ? VOUCHER_SECTION : textIn(args as JsonObject, "siteSection");
}

function pageViewRouteName({ name, args }: PageEntry): string {
  const { itineraryIndex } = args as JsonObject;
  const isOfBound = name === "/booking_flight_fare_selection" && Number.isInteger(itineraryIndex);
  return isOfBound ? fareSelectionBoundActionName(name, itineraryIndex as number) : name;
}

/** Choosing the fares of the way there and of the way back are two pages to the reports. */
export const fareSelectionBoundActionName = (name: string, itineraryIndex: number): string =>
  `${name}-${itineraryIndex === 0 ? "depart" : "return"}`;

function textIn(args: JsonObject, key: string): string | undefined {
  const value = args[key];
  return typeof value === "string" ? value : undefined;
}
