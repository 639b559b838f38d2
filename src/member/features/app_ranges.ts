import { AppInfo } from "#/core/app_info";
import { compareVersions } from "#/core/config/versions";

type Bound = string | null | undefined;

/** Whether a version is later than another one. Unlike for `isVersionAtLeast`, an equal one is not. */
export const isVersionAfter = (version: string, other: string): boolean =>
  version !== "" && compareVersions(version, other) > 0;

/** Whether this app's version lies between two others or is one of them. Without any bound it doesn't. */
export function isAppVersionInRange(from: Bound, to: Bound): boolean {
  if (!from && !to) return false;
  const isTooEarly = from && isVersionAfter(from, AppInfo.version);
  const isTooLate = to && isVersionAfter(AppInfo.version, to);
  return !isTooEarly && !isTooLate;
}

/** Whether this app's build number lies between two others or is one of them. A bound that is no whole number is none. */
export function isAppBuildInRange(from: Bound, to: Bound): boolean {
  const first = wholeNumber(from);
  const last = wholeNumber(to);
  if (first === undefined && last === undefined) return false;
  const build = Number(AppInfo.buildNumber);
  return (first ?? 0) <= build && build <= (last ?? Number.POSITIVE_INFINITY);
}

export const wholeNumber = (text: Bound): number | undefined =>
  text && /^\d+$/.test(text) ? Number(text) : undefined;
