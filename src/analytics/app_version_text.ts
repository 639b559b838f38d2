import { AppInfo } from "#/core/app_info";

/** The app as reports name it: "Talvora 1.0.0 (1)". */
export function appVersionText(): string {
  const { appName, version, buildNumber } = AppInfo;
  return `${appName} ${version} ${buildNumber && `(${buildNumber})`}`.trim();
}
