import { isObject, type JsonObject } from "#/core/records";
import { logDebug, logRouteSwitch } from "#/core/report/app_log";
import type { OpenPage, PageObserver } from "#/toolkit/routes";
import { fareSelectionBoundActionName } from "./analytics_names";
import { type PageViewOptions, resendTabPageView, trackPageView } from "./tracking";

/** Sends the page views of all routes, with what the page or its arguments say of it, and logs where people are. */
export const CommonMV: PageObserver = {
  onPageCalled(page) {
    const { name, route, module } = page;
    const args = page.args as JsonObject;
    if (name === "/detail_page" && args.title) logDebug(`Route Name : ${args.title}`);
    const options: PageViewOptions = {
      subSection: route.tracking?.subSection ?? textIn(args, "aep-content"),
      siteSection: siteSectionOf(page),
      sessionID: textIn(args, "sessionID"),
      flightInfo: isObject(args.flightInfo) ? args.flightInfo : undefined,
      productListItems: Array.isArray(args.productListItems) ? args.productListItems : undefined,
      findFacts: module.viewFacts,
    };
    if (route.tracking?.sendsView !== false) trackPageView(pageViewRouteName(page), options, page);
    logRouteSwitch(`page_load_${name.replace("/", "")}`);
  },

  onPageShownAgain(page) {
    if ((page.args as JsonObject).ignorePopEvent === true) return;
    if (page.name === "/home") resendTabPageView(page);
    else trackPageView(pageViewRouteName(page), { siteSection: siteSectionOf(page) }, page);
  },
};

export const siteSectionOf = ({ route, args }: OpenPage): string | undefined =>
  route.tracking?.siteSection ?? textIn(args as JsonObject, "siteSection");

function pageViewRouteName({ name, args }: OpenPage): string {
  const { itineraryIndex } = args as JsonObject;
  const isOfBound = name === "/booking_flight_fare_selection" && Number.isInteger(itineraryIndex);
  return isOfBound ? fareSelectionBoundActionName(itineraryIndex as number) : name;
}

function textIn(args: JsonObject, key: string): string | undefined {
  const value = args[key];
  return typeof value === "string" ? value : undefined;
}
