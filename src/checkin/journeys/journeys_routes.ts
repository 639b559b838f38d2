import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { CheckInJourney, CheckInJourneysResponse } from "#/checkin/service/records/journeys";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/check_in_journey_selection": {
      /** The journeys. Without them, the page retrieves them itself. */
      data?: CheckInJourneysResponse | undefined;
      /** What the booking was found by. */
      orderLocator?: string | undefined;
      lastName?: string | undefined;
      firstName?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
      siteSection?: string | undefined;
    };
    "/check_in_detail": { journeyData?: CheckInJourney | undefined; siteSection?: string | undefined };
  }
}

export const journeysRoutes = routes({
  "/check_in_journey_selection": {
    load: () => import("./check_in_journey_selection_page"),
    args: { data: "object?", orderLocator: "text?", lastName: "text?", firstName: "text?" },
  },
  "/check_in_detail": {
    load: () => import("./detail/check_in_detail_page"),
    args: { journeyData: "object?" },
    about: "journeyData",
    transition: "from_top",
  },
});
