import { AppInfo } from "#/core/app_info";
import { cleanAddress, cleanHeaders, errorText } from "#/core/report/report_cleaner";
import { settings } from "#/core/settings";
import type { HttpAnswer, HttpRequest } from "#/platform/airline_http";
import { nativeBridge } from "#/platform/native_bridge";
import { appNavigator } from "#/toolkit/navigator";

interface RequestLog {
  /** Whether a short trace of each request is written to the phone's log. */
  verbose: boolean;
  /** A listener for each request and answer. It hears of the page, the installation, and whether such a failure is expected. */
  hook?: (routeName: string, installationId: string, isExpectedFailure: boolean) => void;
}

export const requestLog: RequestLog = { verbose: false };

/** The answers that say "there is none", not "something went wrong". */
const EXPECTED_FAILURES: Readonly<Record<string, number>> = {
  [`${settings.hosts.gateway}/VTX-Auth/membership`]: 401,
  [`${settings.hosts.gateway}/api/rest/mobileservices/booking/trips`]: 404,
  [`${settings.hosts.gateway}/api/rest/notification-hub-service/subscriptions/bookings`]: 409,
};

/** Logs a request that is about to be sent, and answers how to log what came back. */
export function logNetworkRequestToNative(request: HttpRequest): (answer: HttpAnswer) => void {
  const log = (arrow: string, status?: number) => {
    try {
      const isExpectedFailure =
        status !== undefined && EXPECTED_FAILURES[cleanAddress(request.url)] === status;
      requestLog.hook?.(appNavigator.currentRouteName, AppInfo.installationId, isExpectedFailure);
      if (requestLog.verbose) void writeTrace(arrow, request);
    } catch (error) {
      console.debug("_handleAnalytics", errorText(error));
    }
  };
  log("-->");
  return ({ status }) => log("<--", status);
}

async function writeTrace(arrow: string, { method, url, headers }: HttpRequest): Promise<void> {
  await sendNativeLog(`${arrow} ${method} ${cleanAddress(url)}`);
  const written = cleanHeaders(headers);
  if (Object.keys(written).length) await sendNativeLog(JSON.stringify(written));
}

async function sendNativeLog(line: string): Promise<void> {
  try {
    await nativeBridge.nlog({ msg: line });
  } catch {
    console.debug(`failed to send: ${line}`);
  }
}
