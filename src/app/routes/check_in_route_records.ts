import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { RouteRecords } from "./route_record";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/check_in_seat_selection": {
      journeyDetailsResponse: CheckInJourney;
      siteSection?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
    };
  }
  /** Whether people have gone through all flights, so that new seats can be paid. */
  interface RouteAnswers {
    "/check_in_seat_selection": boolean;
  }
}

export const checkInRouteRecords = {
  "/check_in_seat_selection": { args: { journeyDetailsResponse: "object" } },
  "/check_in_resend_boarding_pass": {
    args: { journeyId: "text", dspBoardingPassData: "object", boardingStatus: "text" },
  },
  "/lounge_access": {},
  "/check_in_payment": {},
  "/check_in_boarding_pass": {
    args: { journeyId: "text", data: "object?", journeyElements: "list?", boardingStatus: "text" },
  },
} as const satisfies RouteRecords;
