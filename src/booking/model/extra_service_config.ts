import * as v from "valibot";
import { allKeys, optional, optionalFlag, optionalInteger, optionalText } from "#/core/records";
import { answerData } from "./answer_data";
import { readableMap } from "./readable_map";
import { CombinedQuota } from "./services_catalogue";

/** Addresses of the same picture for different screens. */
export const ConfigImage = allKeys(
  v.object({ alt: optionalText, desktop: optionalText, tablet: optionalText, mobile: optionalText }),
);

/** Keys of a tile's or a service's texts. The second text of a tile is its "description". */
export const ConfigLocalization = allKeys(
  v.object({
    title: optionalText,
    subTitle: optionalText,
    description: optionalText,
    subDescription: optionalText,
  }),
);
export type ConfigLocalization = v.InferOutput<typeof ConfigLocalization>;

/** How the app shows the services of one code. */
export const ExtraServiceConfigItem = allKeys(
  v.object({
    code: optionalText,
    type: optionalText,
    /** The code of the category that the service belongs to. */
    category: optionalText,
    displayPriority: optionalInteger,
    quotaLimit: optionalInteger,
    icon: optionalText,
    image: optional(ConfigImage),
    localization: optional(ConfigLocalization),
    inputField: optional(allKeys(v.object({ type: optionalText, defaultValue: optionalText }))),
  }),
);
export type ExtraServiceConfigItem = v.InferOutput<typeof ExtraServiceConfigItem>;

/** A tile of the extras page. */
export const ExtraServiceCategoryConfig = allKeys(
  v.object({
    code: optionalText,
    /** Whether the tile is among the recommended or the other ones. Absent, there is no tile. */
    featureInExtraHighlight: optionalFlag,
    quotaLimit: optionalInteger,
    association: optionalText,
    /** The tile's place: the lowest comes first. */
    displayPriority: optionalInteger,
    analyticsName: optionalText,
    icon: optionalText,
    image: optional(ConfigImage),
    localization: optional(ConfigLocalization),
  }),
);
export type ExtraServiceCategoryConfig = v.InferOutput<typeof ExtraServiceCategoryConfig>;

/** Categories, services and groups, each by its code. */
export const ExtraServiceConfigData = v.object({
  categories: readableMap(ExtraServiceCategoryConfig),
  services: readableMap(ExtraServiceConfigItem),
  categoryGroups: readableMap(CombinedQuota),
});
export type ExtraServiceConfigData = v.InferOutput<typeof ExtraServiceConfigData>;

export const ExtraServiceConfigResponse = allKeys(v.object({ data: answerData(ExtraServiceConfigData) }));
export type ExtraServiceConfigResponse = v.InferOutput<typeof ExtraServiceConfigResponse>;
