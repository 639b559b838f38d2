import { JsonObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { restoreAccessControl } from "./access_control";
import { AppConfigProvider, AppConfigProviderState, prepareConfigState } from "./app_config_provider";
import { installTranslations } from "./languages";
import { readStoredSection } from "./stored_section";
import { configUpdateHooks } from "./update_hooks";

/**
 * Brings back the configuration of earlier runs: colours, type, texts, access control, main configuration. Without one,
 * the app goes on with what it ships. Once a run is enough, since later updates apply what they fetch.
 */
export function loadStoredStylingAndTexts(): void {
  if (AppConfigProvider.state !== AppConfigProviderState.idle) return;
  const start = performance.now();
  const colors = readStoredSection("system_design", JsonObject);
  if (colors) configUpdateHooks.applySystemDesign(colors);
  const typography = readStoredSection("typography", JsonObject);
  if (typography) configUpdateHooks.applyTypography(typography);
  const texts = readStoredSection("translation", JsonObject);
  if (texts) installTranslations(texts);
  restoreAccessControl();
  prepareConfigState();
  logDebug(`Updater loaded defaults/stored ${Math.round(performance.now() - start)} ms`);
}
