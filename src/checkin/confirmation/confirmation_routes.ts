import type { AnalyticsFlightInfo, XdmProductListItem } from "#/analytics/xdm_event";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { CheckInPaymentResult } from "#/checkin/service/records/payments";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/check_in_confirmation": {
      journeyId: string;
      /** What has been achieved, in a few words and in a sentence. */
      successMsgShort?: string | undefined;
      successMsgFull?: string | undefined;
      /** How a payment has ended, and what was bought, if people come from one. */
      paymentStatusData?: CheckInPaymentResult | undefined;
      productItems?: readonly XdmProductListItem[] | undefined;
      /** The page below, if leaving leads back there instead of to the journeys. */
      originRoute?: string | undefined;
      siteSection?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
    };
    "/check_in_cancel": {
      journeyData: CheckInJourney;
      siteSection?: string | undefined;
      flightInfo?: AnalyticsFlightInfo | undefined;
    };
  }
}

export const confirmationRoutes = routes({
  "/check_in_confirmation": {
    load: () => import("./check_in_confirmation_page"),
    args: {
      journeyId: "text",
      successMsgShort: "text?",
      successMsgFull: "text?",
      paymentStatusData: "object?",
      productItems: "list?",
      originRoute: "text?",
    },
    tracking: { sendsView: false },
    // The page shows what its opener says.
    opensByLink: false,
  },
  "/check_in_cancel": {
    load: () => import("./cancel/check_in_cancel_page"),
    args: { journeyData: "object" },
  },
});
