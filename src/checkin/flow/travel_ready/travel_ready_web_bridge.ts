import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackError } from "#/analytics/tracking";
import { trackAuthEvent } from "#/member/session/auth_events";
import { type Bridge, withJson } from "#/web/view/bridge/bridge";
import { asObject, isAccepted, isRefused, readTravelReadyResult, textOf } from "./travel_ready_results";

/** How the online check of a passport or a visa has ended. */
export default {
  handlers: [
    { name: "trhCallback", callers: "travelDocuments", delay: 0, handle: withJson(readTravelReadyResult) },
  ],
  actions: {
    close_trh: ({ data }, page) => {
      const { docType, status, errorType, message } = asObject(data);
      const document = docType === "VISA" ? "VISA" : "PASSPORT";
      const route = `/travel_ready - ${document}`;
      const siteSection = CHECK_IN_SITE_SECTION;
      if (isAccepted(status))
        trackAuthEvent({ route, name: "travel-ready", type: document, status: "SUCCESS", siteSection });
      else if (isRefused(status))
        trackError(route, textOf(message) || "NONE", `TRH - ${textOf(errorType)}`, {
          errorCode: document,
          siteSection,
        });
      page.args.onTrhSDKClosed?.(true);
      page.finish();
    },
  },
} satisfies Bridge;
