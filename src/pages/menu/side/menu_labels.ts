import * as v from "valibot";
import { accessControl } from "#/core/config/access_control";
import { AppVersionCondition, VersionRange } from "#/core/config/display_rules";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { parseRecord } from "#/core/http/decoding";
import { allKeys, isObject, optional, optionalMap, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import {
  isAppBuildInRange,
  isAppVersionInRange,
  isVersionAfter,
  wholeNumber,
} from "#/member/features/app_ranges";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";

type Bound = string | undefined;

const MenuItemLabel = v.object({
  label: optionalText,
  date: optional(v.object({ start: optionalText, end: optionalText })),
  displayVersion: optional(VersionRange),
});
type MenuItemLabel = v.InferOutput<typeof MenuItemLabel>;

const SeenVersions = optional(allKeys(AppVersionCondition));
const SeenLabel = v.object({ displayVersion: optional(v.object({ from: SeenVersions, to: SeenVersions })) });

/** The versions for which people have seen a label, by entry and label. */
const MenuLabelState = v.object({ aside: optionalMap(optionalMap(SeenLabel)) });

const seenLabels = followedEntry(localEntry("phone", "ac_device_property", MenuLabelState));

/** The small labels of an entry, such as "New". They go once people have opened it. */
export function menuItemLabels(entryId: string, now: Date): readonly string[] {
  const labels = configuredLabels(entryId);
  if (!labels.length) return [];
  const seen = seenLabels.read()?.aside?.[entryId];
  return labels.flatMap(([key, entry]) => {
    try {
      const label = parseRecord(MenuItemLabel, entry);
      const isShown = isLabelDue(label, now) && !wasSeen(seen?.[key]?.displayVersion, label.displayVersion);
      return isShown && label.label ? [label.label] : [];
    } catch (error) {
      logDebug(`The label ${key} of ${entryId} can't be read`, error);
      return [];
    }
  });
}

/** Those of the first entry that has any. */
export function firstMenuLabels(entries: readonly QuickMenuShortcut[], now: Date): readonly string[] {
  for (const { id = "" } of entries) {
    const labels = menuItemLabels(id, now);
    if (labels.length) return labels;
  }
  return [];
}

/** They come back when the configuration moves them to a later version. */
export async function markMenuLabelsSeen(entryId: string): Promise<void> {
  const { aside = {} } = seenLabels.read() ?? {};
  const shown = configuredLabels(entryId).flatMap(([key, entry]) => {
    const { success, output } = v.safeParse(MenuItemLabel, entry);
    return success && output.displayVersion ? [[key, { displayVersion: output.displayVersion }]] : [];
  });
  const seen = { ...aside[entryId], ...Object.fromEntries(shown) };
  await seenLabels.write({ aside: { ...aside, [entryId]: seen } });
}

function configuredLabels(entryId: string): readonly [string, unknown][] {
  const { aside } = accessControl();
  const labels = isObject(aside) && Object.hasOwn(aside, entryId) && aside[entryId];
  return isObject(labels) ? Object.entries(labels) : [];
}

function isLabelDue({ date, displayVersion }: MenuItemLabel, now: Date): boolean {
  const start = parseApiDateTime(date?.start);
  const end = parseApiDateTime(date?.end);
  if (!start || !end || now < start || now > end) return false;
  const { from, to } = displayVersion ?? {};
  return (
    isAppBuildInRange(from?.androidBuild, to?.androidBuild) ||
    isAppVersionInRange(from?.androidVersion, to?.androidVersion)
  );
}

function wasSeen(seen: VersionRange | undefined, configured: VersionRange | undefined): boolean {
  const { from, to } = seen ?? {};
  return (
    seenBuildRangeCovers(from?.androidBuild, to?.androidBuild, configured?.from?.androidBuild) ||
    seenVersionRangeCovers(from?.androidVersion, to?.androidVersion, configured?.from?.androidVersion)
  );
}

/** Without an end, what was seen holds until the configuration begins later than it did then. */
const seenBuildRangeCovers = (from: Bound, to: Bound, configuredFrom: Bound): boolean =>
  isAppBuildInRange(from, to) &&
  (wholeNumber(to) !== undefined || (wholeNumber(from) ?? 0) >= (wholeNumber(configuredFrom) ?? 0));

const seenVersionRangeCovers = (from: Bound, to: Bound, configuredFrom: Bound): boolean =>
  isAppVersionInRange(from, to) && (Boolean(to) || !isVersionAfter(configuredFrom ?? "", from ?? ""));
