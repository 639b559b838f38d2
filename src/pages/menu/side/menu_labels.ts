import { computed } from "mobx";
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

const SeenVersions = optional(allKeys(AppVersionCondition));
const SeenLabel = v.object({ displayVersion: optional(v.object({ from: SeenVersions, to: SeenVersions })) });

/** The versions for which people have seen a label, by entry and label. */
const MenuLabelState = v.object({ aside: optionalMap(optionalMap(SeenLabel)) });

export const seenLabels = followedEntry(localEntry("phone", "ac_device_property", MenuLabelState));

/** The small labels of an entry, such as "New". They go once people have opened it. */
export function menuItemLabels(entryId: string, now: Date): readonly string[] {
  const labels = configuredLabels.get().get(entryId);
  if (!labels) return [];
  const seen = seenLabels.read()?.aside?.[entryId];
  return labels.flatMap((label) => {
    const { key, text, displayVersion } = label;
    try {
      const isShown = isLabelDue(label, now) && !wasSeen(seen?.[key]?.displayVersion, displayVersion);
      return isShown && text ? [text] : [];
    } catch (error) {
      logDebug(`Whether ${key} of ${entryId} was seen can't be read`, error);
      return [];
    }
  });
}

/** The labels of the first entry that has any. */
export function firstMenuLabels(entries: readonly QuickMenuShortcut[], now: Date): readonly string[] {
  for (const { id = "" } of entries) {
    const labels = menuItemLabels(id, now);
    if (labels.length) return labels;
  }
  return [];
}

/** Notes that people have seen an entry's labels. These come back when the configuration moves them to a later version. */
export async function markMenuLabelsSeen(entryId: string): Promise<void> {
  const { aside = {} } = seenLabels.read() ?? {};
  const labels = configuredLabels.get().get(entryId) ?? [];
  const shown = labels.flatMap(({ key, displayVersion }) =>
    displayVersion ? [[key, { displayVersion }]] : [],
  );
  const seen = { ...aside[entryId], ...Object.fromEntries(shown) };
  await seenLabels.write({ aside: { ...aside, [entryId]: seen } });
}

interface ConfiguredLabel {
  readonly key: string;
  readonly text: string | undefined;
  /** When the label begins. Nothing for one that is never due in this version of the app. */
  readonly from: Date | undefined;
  readonly until: Date | undefined;
  readonly displayVersion: VersionRange | undefined;
}

/** The configured labels by entry. Those that can't be read are left out and logged. */
const configuredLabels = computed((): ReadonlyMap<string, readonly ConfiguredLabel[]> => {
  const { aside } = accessControl();
  const entries = isObject(aside) ? Object.entries(aside) : [];
  return new Map(
    entries.map(([entryId, labels]) => [
      entryId,
      isObject(labels)
        ? Object.entries(labels).flatMap(([key, label]) => readLabel(entryId, key, label))
        : [],
    ]),
  );
});

function readLabel(entryId: string, key: string, entry: unknown): ConfiguredLabel[] {
  try {
    const { label, date, displayVersion } = parseRecord(MenuItemLabel, entry);
    const from = isForThisVersion(displayVersion) ? parseApiDateTime(date?.start) : undefined;
    return [{ key, text: label, from, until: parseApiDateTime(date?.end), displayVersion }];
  } catch (error) {
    logDebug(`The label ${key} of ${entryId} can't be read`, error);
    return [];
  }
}

const isForThisVersion = ({ from, to }: VersionRange = {}): boolean =>
  isAppBuildInRange(from?.androidBuild, to?.androidBuild) ||
  isAppVersionInRange(from?.androidVersion, to?.androidVersion);

const isLabelDue = ({ from, until }: ConfiguredLabel, now: Date): boolean =>
  from !== undefined && until !== undefined && from <= now && now <= until;

function wasSeen(seen: VersionRange | undefined, configured: VersionRange | undefined): boolean {
  const { from, to } = seen ?? {};
  return (
    seenBuildRangeCovers(from?.androidBuild, to?.androidBuild, configured?.from?.androidBuild) ||
    seenVersionRangeCovers(from?.androidVersion, to?.androidVersion, configured?.from?.androidVersion)
  );
}

/**
 * Whether people have seen a label. Without an end, what was seen holds until the configuration begins later than it did then.
 */
const seenBuildRangeCovers = (from: Bound, to: Bound, configuredFrom: Bound): boolean =>
  isAppBuildInRange(from, to) &&
  (wholeNumber(to) !== undefined || (wholeNumber(from) ?? 0) >= (wholeNumber(configuredFrom) ?? 0));

const seenVersionRangeCovers = (from: Bound, to: Bound, configuredFrom: Bound): boolean =>
  isAppVersionInRange(from, to) && (Boolean(to) || !isVersionAfter(configuredFrom ?? "", from ?? ""));
