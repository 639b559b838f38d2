import { edgeClient } from "#/analytics/edge/edge_client";
import { hasInternetConnection } from "#/core/http/connectivity";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { type ActionContext, collectDeviceInfo, visitContext } from "./action_context";
import { recordAction } from "./action_history";

/** What a log may tell of an action. Nothing that is about a person. */
const TOLD = [
  "language",
  "country",
  "tier",
  "rsOrigin",
  "rsDestination",
  "osName",
  "osVersion",
  "osLanguage",
];

/** Actions for the airline's tag manager. */
export const AdobeLaunch = {
  /**
   * Sends an action with what is known of the visit. Answers what was sent, or nothing when the phone has no connection:
   * then the action is lost.
   */
  async trackAction(
    action: string,
    context: ActionContext = {},
    country?: string,
  ): Promise<Record<string, string> | undefined> {
    try {
      const visit = visitContext(country);
      if (!(await hasInternetConnection({ checkAirplaneMode: false }))) {
        logDebug("AdobeLaunch [trackAction] No connection");
        return undefined;
      }
      const contextData = withoutEmpty({ ...context, ...(await collectDeviceInfo()), ...visit });
      recordAction(action, contextData);
      logDebug(`AdobeLaunch [trackAction:${action}] sending: ${JSON.stringify(contextData, TOLD)}`);
      const xdm = { eventType: "analytics.track", timestamp: new Date().toISOString() };
      edgeClient.send({ xdm, data: { action, contextData, ...edgeClient.configuration } });
      return contextData;
    } catch (error) {
      reportErrorWithApiHeaders(error, ["[AdobeLaunch] error"]);
      logDebug(`AdobeLaunch [trackAction:${action}]`, error);
      return undefined;
    }
  },
};

const withoutEmpty = (context: ActionContext): Record<string, string> =>
  Object.fromEntries(Object.entries(context).flatMap(([key, value]) => (value ? [[key, value]] : [])));
