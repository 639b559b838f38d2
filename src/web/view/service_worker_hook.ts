import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { isProduction } from "#/platform/environment";
import { type ServiceWorkerRequest, serviceWorkers } from "#/platform/web_view_service_workers";

const allowWebContentsDebugging = !isProduction;

let isListening = false;

/** Makes the requests of service workers visible in the log, where the phone can. Nobody waits for that. */
export async function setUpServiceWorkerHook(): Promise<void> {
  await serviceWorkers.setWebContentsDebugging({ enabled: allowWebContentsDebugging });
  const basic = await serviceWorkers.isFeatureSupported({ feature: "SERVICE_WORKER_BASIC_USAGE" });
  const requests = await serviceWorkers.isFeatureSupported({
    feature: "SERVICE_WORKER_SHOULD_INTERCEPT_REQUEST",
  });
  if (!basic.supported || !requests.supported) return;
  if (!isListening) await serviceWorkers.addListener("request", logServiceWorkerRequest);
  isListening = true;
  await serviceWorkers.setClient();
}

const logServiceWorkerRequest = ({ method, url }: ServiceWorkerRequest): void =>
  logDebug(`WebView shouldInterceptRequest: method:${method} url:${cleanAddress(url)}`);
