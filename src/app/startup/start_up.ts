import { registerApiServices } from "../../core/http/api_services";
import { loadPackageInfoAndInstallId } from "../../core/package_info";
import { initCrashHandling } from "../../core/report/crash_hooks";
import { initRemoteMonitoring, tagMonitoringSession } from "../../core/report/monitoring_state";
import { loadLocalSettings } from "../../core/store/local_settings";

/** Makes ready what pages read without waiting. */
export async function startUp(): Promise<void> {
  initCrashHandling();
  await loadLocalSettings();
  await Promise.all([initRemoteMonitoring(), loadPackageInfoAndInstallId()]);
  tagMonitoringSession();
  await registerApiServices({ verbose: false });
}
