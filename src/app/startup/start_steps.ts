import * as v from "valibot";
import { restoreSavedCountry, restoreSavedLanguage } from "#/core/config/languages";
import { loadStoredStylingAndTexts } from "#/core/config/stored_values";
import { configUpdateHooks } from "#/core/config/update_hooks";
import { registerApiServices } from "#/core/http/api_services";
import { loadPackageInfoAndInstallId } from "#/core/package_info";
import { initRemoteMonitoring, tagMonitoringSession } from "#/core/report/monitoring_state";
import { localEntry } from "#/core/store/local_entry";
import { StyleKit } from "#/design/base/tokens/style_kit";
import type { StartStep } from "#/toolkit/start_step";

/** The app's own part of the start, in its order. The settings have been loaded before. */
const ownSteps: readonly StartStep[] = [
  { name: "monitoring", after: "", firstPageWaits: true, run: initRemoteMonitoring },
  { name: "package_info", after: "", firstPageWaits: true, run: loadPackageInfoAndInstallId },
  { name: "monitored_visit", after: "package_info", firstPageWaits: false, run: tagMonitoringSession },
  { name: "saved_language", after: "package_info", firstPageWaits: true, run: restoreSavedLanguage },
  { name: "saved_country", after: "saved_language", firstPageWaits: true, run: restoreSavedCountry },
  { name: "default_toggles", after: "package_info", firstPageWaits: true, run: initDefaultToggles },
  {
    name: "api_services",
    after: "saved_country",
    firstPageWaits: true,
    run: () => registerApiServices({ verbose: false }),
  },
  { name: "stored_configuration", after: "saved_language", firstPageWaits: true, run: restoreConfiguration },
];

const files = import.meta.glob<StartStep>(["/src/**/*_step.ts", "!/src/toolkit/*"], {
  eager: true,
  import: "default",
});

/** All steps of the start, with those that features bring along. */
export const allStartSteps: readonly StartStep[] = [...ownSteps, ...Object.values(files)];

/** Switches on what is on until somebody switches it off. */
async function initDefaultToggles(): Promise<void> {
  for (const key of ["calendar_schedule", "notification_toggle"]) {
    const toggle = localEntry("phone", key, v.boolean());
    if (!toggle.isStored()) await toggle.write(true);
  }
}

function restoreConfiguration(): void {
  configUpdateHooks.applySystemDesign = StyleKit.setColorTokens;
  configUpdateHooks.applyTypography = StyleKit.setTypography;
  loadStoredStylingAndTexts();
}
