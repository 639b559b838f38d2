import { AppConfigProvider } from "./app_config_provider";
import { versionConditionsApply } from "./version_conditions";

/** Whether the airline mourns, so that the app shows itself in grey. */
export const computeGriefMode = (): boolean =>
  versionConditionsApply(AppConfigProvider.currentMainConfig?.griefMode?.conditions);

/** Whether the airline no longer supports this version. */
export const isForcedUpgradeVersion = (): boolean =>
  versionConditionsApply(AppConfigProvider.currentMainConfig?.forceUpgrade?.conditions);
