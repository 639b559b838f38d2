import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { routes } from "#/toolkit/routes";
import type { EntryAirportIndex } from "#/travel/airports/airports";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_flight_detail": {
      data: FlightDetailsData;
      title: string;
      airportDictionary?: EntryAirportIndex["airportsByCode"] | undefined;
      sessionLanguage?: string | undefined;
      sessionCountry?: string | undefined;
    };
  }
}

/** The page with the flights of a journey, which `openTripDetails` opens. */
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
    tracking: { tellsOfBooking: true },
    opensByLink: false,
  },
});
