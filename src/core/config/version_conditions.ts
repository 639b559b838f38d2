import { AppInfo } from "#/core/app_info";
import type { VersionConditions } from "./main_config";

/** Whether a section holds for this version of the app. One without conditions holds for none. */
export function versionConditionsApply(conditions: VersionConditions | null | undefined): boolean {
  if (!conditions) return false;
  const { version, buildNumber } = AppInfo;
  const isListed = (conditions.exceptVersions ?? []).some(
    ({ androidVersion, androidBuild }) => androidVersion === version || androidBuild === buildNumber,
  );
  return isListed !== Boolean(conditions.includeAllVersion);
}
