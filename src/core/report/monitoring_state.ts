import { AppInfo } from "#/core/app_info";
import { settings } from "#/core/settings";
import { environmentName, isProduction } from "#/platform/environment";
import { type MonitoringEntry, monitoring } from "#/platform/monitoring";
import { appNavigator } from "#/toolkit/navigator";
import { errorText } from "./report_cleaner";

/** Remote monitoring runs in development builds only, once the start-up has set it up. */
export const MonitoringState = { enabled: false };

export async function initRemoteMonitoring(): Promise<void> {
  MonitoringState.enabled = !isProduction;
  if (MonitoringState.enabled)
    appNavigator.stack.observe({ onPageBuilt: addView, onPageShownAgain: addView });
  try {
    if (!MonitoringState.enabled) return await monitoring.refuseTracking();
    await monitoring.initialise({
      environment: environmentName,
      firstPartyHosts: [...new Set(Object.values(settings.hosts).map((host) => new URL(host).host))],
      sampleRate: 100,
      telemetryRate: 20,
      longTaskFrom: 100,
      initialResourceFrom: 100,
      trackFrustrations: true,
      trackAnonymousUsers: true,
    });
  } catch (error) {
    console.debug("Remote monitoring isn't set up", errorText(error));
  }
}

const addView = ({ name }: { readonly name: string }): void => addToMonitoring({ kind: "view", text: name });

/** Lets support find this phone's visits by its installation id. */
export function tagMonitoringSession(): void {
  if (!MonitoringState.enabled) return;
  monitoring.setVisitAttribute({ key: "appTraceId", value: AppInfo.installationId }).catch(logFailure);
}

/** Hands an entry to remote monitoring, where it runs. Its texts have been cleaned. */
export function addToMonitoring(entry: MonitoringEntry): void {
  if (MonitoringState.enabled) monitoring.add(entry).catch(logFailure);
}

const logFailure = (error: unknown): void => console.debug("Error adding to monitoring: ", errorText(error));
