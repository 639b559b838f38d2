import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { routes } from "#/toolkit/routes";

interface Tracking {
  siteSection?: string | undefined;
  flightInfo?: AnalyticsFlightInfo | undefined;
}

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/check_in_seat_selection": { journeyDetailsResponse: CheckInJourney } & Tracking;
    // Lounges and payment belong to the check-in that lies below them.
    "/lounge_access": Tracking;
    "/check_in_payment": Tracking;
  }
  /** Whether people have gone through all flights, so that new seats can be paid. */
  interface RouteAnswers {
    "/check_in_seat_selection": boolean;
  }
}

export const extrasRoutes = routes({
  "/check_in_seat_selection": {
    load: () => import("./seats/check_in_seat_selection_page"),
    args: { journeyDetailsResponse: "object" },
  },
  "/lounge_access": { load: () => import("./lounge/check_in_lounge_access_page"), opensByLink: false },
  "/check_in_payment": { load: () => import("./payment/check_in_payment_page"), opensByLink: false },
});
