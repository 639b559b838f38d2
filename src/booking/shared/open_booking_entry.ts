import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import { bookingEntryPage } from "#/booking/engine/booking_pages";
import type { BookingEntryRequest } from "#/booking/model/entry_request";
import { appNavigator } from "#/toolkit/navigator";
import { buildEntryAnalyticsFlightInfo } from "./tracking/searched_flight_info";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_dsp_entry": {
      /** The route that people come back to. */
      entryPage?: string | undefined;
      /** The search to book, or the id of a prepared one. */
      metadata?: BookingEntryRequest | undefined;
      cacheKey?: string | undefined;
      siteSection?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
    };
  }
}

/** Begins a booking with a search. It leads to the flights, or to wherever this booking can be made. */
export function openBookingEntryPage(request: BookingEntryRequest): void {
  void appNavigator.open("/booking_dsp_entry", {
    entryPage: bookingEntryPage(),
    metadata: request,
    siteSection: BOOKING_SITE_SECTION,
    flightInfo: buildEntryAnalyticsFlightInfo(request),
  });
}
