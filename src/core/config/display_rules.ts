import * as v from "valibot";
import { optional, optionalList, optionalText, wholeList } from "#/core/records";
import { compareVersions } from "./versions";

/** An app's version or build, as configuration names it. */
export const AppVersionCondition = v.object({
  androidBuild: optionalText,
  androidVersion: optionalText,
  iosBuild: optionalText,
  iosVersion: optionalText,
});
export type AppVersionCondition = v.InferOutput<typeof AppVersionCondition>;

export const VersionRange = v.object({
  from: optional(AppVersionCondition),
  to: optional(AppVersionCondition),
});
export type VersionRange = v.InferOutput<typeof VersionRange>;

/** For whom a remotely configured entry is shown. */
export const DisplayRule = v.object({
  /** A `wholeList`, since a range left out would hide the entry from those for whom it is meant. */
  displayVersion: wholeList(VersionRange),
  displayAtTier: optionalList(v.pipe(v.unknown(), v.transform(String))),
});
export type DisplayRule = v.InferOutput<typeof DisplayRule>;

/** Whether a version is equal to another one or later. */
export function isVersionAtLeast(version: string, other: string): boolean {
  if (version === other) return true;
  return compareVersions(version, other) > 0;
}
