import * as v from "valibot";
import { CombinedQuota } from "#/booking/model/services_catalogue";
import { allKeys, optional, optionalFlag, optionalInteger, plainKeys } from "#/core/records";
import {
  BookingPageHeaderConfig,
  LoaderPageSectionConfig,
  PassengerPageSectionConfig,
  PlaceholderContentConfig,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

const MealCategoryConfig = plainKeys(
  v.object({
    shouldDisplay: optionalFlag,
    attributes: optional(allKeys(v.object({ quotaLimit: optionalInteger }))),
  }),
);

/** How many meals of all kinds one passenger can have on a flight. */
const MealsGroupConfig = v.object({ attributes: optional(CombinedQuota) });

const withAttributes = <Entries extends v.ObjectEntries>(entries: Entries) =>
  optional(allKeys(v.object({ attributes: optional(v.object(entries)) })));

export const ExtraServicePageConfig = allKeys(
  v.object({
    bookingStepper: optional(SectionVisibilityConfig),
    carbonOffset: optional(SectionVisibilityConfig),
    extraServices: withAttributes({
      categories: withAttributes({ MEAL: optional(MealCategoryConfig) }),
      categoryGroups: withAttributes({ MEALS: optional(MealsGroupConfig) }),
    }),
    extraServicePage: optional(LoaderPageSectionConfig),
    header: optional(BookingPageHeaderConfig),
    lateLogin: optional(SectionSwitchConfig),
    mealTeaser: optional(SectionVisibilityConfig),
    passengerPage: optional(PassengerPageSectionConfig),
    placeholderContent: optional(PlaceholderContentConfig),
    timeToThink: optional(SectionVisibilityConfig),
    tripSummaryPage: optional(LoaderPageSectionConfig),
    paymentPage: optional(LoaderPageSectionConfig),
  }),
);
export type ExtraServicePageConfig = v.InferOutput<typeof ExtraServicePageConfig>;

export const ExtraServicePageConfigResponse = allKeys(v.object({ data: optional(ExtraServicePageConfig) }));
export type ExtraServicePageConfigResponse = v.InferOutput<typeof ExtraServicePageConfigResponse>;
