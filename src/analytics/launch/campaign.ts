import { AppInfo } from "#/core/app_info";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { readChosenCountry } from "#/core/store/chosen_country";
import { AdobeLaunch } from "./adobe_launch";

/** Tells the service for campaigns where it reaches this phone, and whose it is by now. */
export function setupPushTokenToAcc(action: "registration" | "login" | "logout", token: string): void {
  const { installationId, platformText } = AppInfo;
  try {
    const context = {
      registrationToken: token,
      app_trace_id: installationId,
      app_trace_id_v2: installationId,
      appTraceId: installationId,
      app_os: platformText,
    };
    void AdobeLaunch.trackAction(action, context, readChosenCountry().Code);
  } catch (error) {
    reportErrorWithApiHeaders(error, ["[AccHandler] setupPushTokenToAcc"]);
    logDebug("[AccHandler] setupPushTokenToAcc", error);
  }
}
