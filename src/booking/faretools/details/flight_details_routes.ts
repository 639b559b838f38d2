import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import type { BookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { routes } from "#/toolkit/routes";
import type { EntryAirportIndex } from "#/travel/airports/airports";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_flight_detail": Partial<BookingAnalyticsContext> & {
      data: FlightDetailsData;
      title: string;
      airportDictionary?: EntryAirportIndex["airportsByCode"] | undefined;
      sessionLanguage?: string | undefined;
      sessionCountry?: string | undefined;
    };
  }
}

/** Opened by `openTripDetails`. */
export const flightDetailsRoutes = routes({
  "/booking_flight_detail": {
    load: () => import("./booking_flight_detail_page"),
    args: {
      data: "object",
      title: "text",
      airportDictionary: "object?",
      sessionLanguage: "text?",
      sessionCountry: "text?",
    },
    transition: "from_top",
    opensByLink: false,
  },
});
