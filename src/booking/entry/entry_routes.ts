import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_flow_error_page": { errorCode?: number | undefined };
  }
}

export const entryRoutes = routes({
  "/booking_dsp_entry": {
    load: () => import("./booking_dsp_entry_page"),
    args: { entryPage: "text?", metadata: "object?", cacheKey: "text?" },
  },
  "/exit_booking_error_page": {
    load: () => import("./exit_booking_error_page"),
    args: {
      errorDesc: "text",
      errorTitle: "text?",
      correlationId: "text?",
      pageTitle: "text?",
      bookingRefxRedirectorReq: "object?",
      ssoToken: "text?",
      isInitialisationIncomplete: "flag?",
      isFromFareSelection: "flag?",
      entryPage: "text?",
    },
    opensByLink: false,
  },
  "/booking_flow_error_page": {
    load: () => import("#/booking/shared/errors/booking_flow_error_page"),
    args: { errorCode: "integer?" },
    opensByLink: false,
  },
});
