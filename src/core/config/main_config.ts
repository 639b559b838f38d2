import * as v from "valibot";
import { lenient, optional, optionalFlag, optionalList, optionalText, wholeList } from "#/core/records";
import { AppVersionCondition } from "./display_rules";
import { isDuration } from "./durations";

/** Selects app versions: all but the listed ones, or only those. */
export const VersionConditions = v.object({
  includeAllVersion: optionalFlag,
  /** A `wholeList`: with one version left out, people would have to update what the airline excepts. */
  exceptVersions: wholeList(AppVersionCondition),
});
export type VersionConditions = v.InferOutput<typeof VersionConditions>;

/** Conditions that can't be read select no version. */
const conditions = lenient(VersionConditions);

const LocalizedText = v.record(v.string(), optionalText);

/** When a stored section is fetched again. */
const ConfigRefreshItem = v.object({
  id: optionalText,
  /** The duration in ISO 8601, such as "P1D". */
  duration: optional(
    v.pipe(
      v.string(),
      v.check((text) => text === "" || isDuration(text)),
    ),
  ),
  currentVersion: optionalText,
  conditions,
});

const InAppAnnouncement = v.object({
  id: optionalText,
  message: optional(LocalizedText),
  mediaUrl: optionalText,
  cta: optional(v.object({ title: optional(LocalizedText), navigate: optionalText })),
  conditions,
});

/** The document that steers the app as a whole. Outside of lists, one value of a wrong type makes all of it unreadable. */
export const MainConfig = v.object({
  refreshApiConfig: optionalList(ConfigRefreshItem),
  appStoresLink: optional(
    v.object({ googlePlay: optionalText, huaweiGallery: optionalText, appleStore: optionalText }),
  ),
  inAppAnnouncement: optionalList(InAppAnnouncement),
  configVersion: optionalText,
  inStoreAppUpdateForced: optionalFlag,
  forceUpgrade: optional(v.object({ conditions })),
  flexiUpgrade: optional(
    v.object({
      /** How long to leave people in peace after they said "later", in ISO 8601. */
      duration: optionalText,
      /** How often people can say "later" in one version of the app. */
      count: optional(v.pipe(v.number(), v.integer())),
      conditions,
    }),
  ),
  maintenance: optional(v.object({ from: optionalText, to: optionalText, conditions })),
  griefMode: optional(v.object({ conditions })),
  sslPinningEnable: optional(v.object({ conditions })),
});
export type MainConfig = v.InferOutput<typeof MainConfig>;
