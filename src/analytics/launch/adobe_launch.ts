import { edgeClient } from "#/analytics/edge/edge_client";
import { hasInternetConnection } from "#/core/http/connectivity";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { type ActionContext, collectDeviceInfo, visitContext } from "./action_context";
import { recordAction } from "./action_history";

/** The fields of an action that a log may have: nothing about a person. */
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

type Sent = Promise<Record<string, string> | undefined>;

/** Actions and states for the airline's tag manager. */
export const AdobeLaunch = {
  /**
   * Sends an action with what is known of the visit. Answers what was sent, or nothing when the phone has no connection:
   * then the action is lost.
   */
  trackAction: (action: string, context?: ActionContext, country?: string): Sent =>
    send("action", action, context, country),

  /** Sends a state: where people are in the app. */
  trackState: (state: string, context?: ActionContext): Sent => send("state", state, context),
};

async function send(
  kind: "action" | "state",
  name: string,
  context: ActionContext = {},
  country?: string,
): Sent {
  const caller = kind === "action" ? "trackAction" : "trackState";
  try {
    const visit = visitContext(country);
    if (!(await hasInternetConnection({ checkAirplaneMode: false }))) {
      logDebug(`AdobeLaunch [${caller}] No connection`);
      return undefined;
    }
    const contextData = withoutEmpty({ ...context, ...(await collectDeviceInfo()), ...visit });
    if (kind === "action") recordAction(name, contextData);
    logDebug(`AdobeLaunch [${caller}:${name}] sending: ${JSON.stringify(contextData, TOLD)}`);
    const xdm = { eventType: "analytics.track", timestamp: new Date().toISOString() };
    edgeClient.send({ xdm, data: { [kind]: name, contextData, ...edgeClient.configuration } });
    return contextData;
  } catch (error) {
    reportErrorWithApiHeaders(error, ["[AdobeLaunch] error"]);
    logDebug(`AdobeLaunch [${caller}:${name}]`, error);
    return undefined;
  }
}

const withoutEmpty = (context: ActionContext): Record<string, string> =>
  Object.fromEntries(Object.entries(context).flatMap(([key, value]) => (value ? [[key, value]] : [])));
