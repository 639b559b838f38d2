import { type AppVersionCondition, DisplayRule, isVersionAtLeast } from "#/core/config/display_rules";
import { parseRecord } from "#/core/http/decoding";
import { isObject } from "#/core/records";
import { logDebug } from "#/core/report/app_log";

/** The person for whom an entry is looked up. The build counts; a version counts only when it is given. */
export interface Viewer {
  readonly version?: string | undefined;
  readonly build?: string | undefined;
  readonly tier?: string | null | undefined;
}

/** Whether a remotely configured entry is shown. Conditions that can't be read hide nothing. */
export function evaluateMemberConditions(entry: unknown, viewer: Viewer): boolean {
  if (!isObject(entry) || !Object.keys(entry).length) return true;
  if (!viewer.version && !viewer.build) return true;
  try {
    return fits(parseRecord(DisplayRule, entry), viewer);
  } catch (error) {
    logDebug("_conditionCheckPlatform", error);
    return true;
  }
}

function fits({ displayAtTier, displayVersion }: DisplayRule, viewer: Viewer): boolean {
  if (viewer.tier && displayAtTier?.length && !displayAtTier.includes(viewer.tier)) return false;
  // A range that leaves one end open takes over that end's result from the range before.
  let afterStart: boolean | undefined;
  let beforeEnd: boolean | undefined;
  for (const { from, to } of displayVersion ?? []) {
    afterStart = compare(viewer, from, (own, bound) => isVersionAtLeast(own, bound)) ?? afterStart;
    beforeEnd = compare(viewer, to, (own, bound) => isVersionAtLeast(bound, own)) ?? beforeEnd;
    if (afterStart !== false && beforeEnd !== false && (afterStart || beforeEnd)) break;
  }
  return afterStart !== false && beforeEnd !== false;
}

/** Whether the app is within a bound; nothing where there is no bound to compare with. */
function compare(
  { version, build }: Viewer,
  bound: AppVersionCondition | null | undefined,
  isWithin: (own: string, bound: string) => boolean,
): boolean | undefined {
  if (build && bound?.androidBuild) return isWithin(build, bound.androidBuild);
  if (version && bound?.androidVersion) return isWithin(version, bound.androidVersion);
  return undefined;
}
