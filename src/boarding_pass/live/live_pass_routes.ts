import type { AnalyticsFlightInfo } from "#/analytics/xdm_event";
import type { BoardingStatus } from "#/checkin/service/boarding_documents";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    /** Sends the passes of a journey by e-mail. */
    "/check_in_resend_boarding_pass": {
      journeyId: string;
      dspBoardingPassData: DspBoardingPassResponse;
      boardingStatus: BoardingStatus;
      siteSection?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
    };
  }
}

export const livePassRoutes = routes({
  "/check_in_resend_boarding_pass": {
    load: () => import("./email/resend_boarding_pass_page"),
    args: { journeyId: "text", dspBoardingPassData: "object", boardingStatus: "text" },
  },
});
