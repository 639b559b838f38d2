import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { routes } from "#/toolkit/routes";
import type { CheckInFlowStep } from "./check_in_flow_steps";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/check_in_flow": {
      journeyId: string;
      /** The journey as its opener knows it. */
      checkInData: CheckInJourney;
      /** The steps: all of them, unless some are named. */
      steps?: readonly CheckInFlowStep[] | undefined;
      siteSection?: string | undefined;
    };
    "/check_in_acceptance_error": {
      errorTitle?: string | undefined;
      errorDesc: string;
      /** Another way to check in. */
      onCheckIn?: (() => void) | undefined;
    };
    /** The way to the online check of a passport or a visa. */
    "/travel_ready": {
      title?: string | undefined;
      /** An object as JSON, which is sent as a form. */
      requestBody?: string | undefined;
      /** The name by which tracking knows the check. */
      analyticsKey?: string | undefined;
      siteSection?: string | undefined;
      /** The check has ended, however that was. */
      onTrhSDKClosed?: ((isClosed: boolean) => void) | undefined;
    };
  }
}

export const flowRoutes = routes({
  "/check_in_flow": {
    load: () => import("./check_in_flow_page"),
    args: { journeyId: "text", checkInData: "object", steps: "texts?" },
    tracking: { sendsView: false },
  },
  "/check_in_acceptance_error": {
    load: () => import("./acceptance/check_in_acceptance_error_page"),
    args: { errorTitle: "text?", errorDesc: "text", onCheckIn: "function?" },
    // A link could put words of its own there.
    opensByLink: false,
  },
  "/travel_ready": {
    load: () => import("./travel_ready/travel_ready_page"),
    args: {
      title: "text?",
      requestBody: "text?",
      analyticsKey: "text?",
      onTrhSDKClosed: "function?",
    },
    transition: "none",
    opensByLink: false,
  },
});
