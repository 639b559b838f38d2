import * as v from "valibot";
import { allKeys, optional, optionalInteger } from "#/core/records";
import {
  BookingPageHeaderConfig,
  LoaderPageSectionConfig,
  PlaceholderContentConfig,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

const InsuranceCommissionConfig = allKeys(
  v.object({ attributes: optional(allKeys(v.object({ percentage: optionalInteger }))) }),
);

export const TripSummaryPageConfig = allKeys(
  v.object({
    cashMilesSlider: optional(SectionVisibilityConfig),
    extraServicePage: optional(LoaderPageSectionConfig),
    header: optional(BookingPageHeaderConfig),
    lateLogin: optional(SectionSwitchConfig),
    placeholderContent: optional(PlaceholderContentConfig),
    paymentPage: optional(LoaderPageSectionConfig),
    pointsAccrual: optional(SectionVisibilityConfig),
    travelInsurance: optional(SectionVisibilityConfig),
    /** The section for paying in another currency. */
    mcp: optional(SectionSwitchConfig),
    tripSummaryPage: optional(LoaderPageSectionConfig),
    bookingStepper: optional(SectionVisibilityConfig),
    insuranceCommission: optional(InsuranceCommissionConfig),
  }),
);
export type TripSummaryPageConfig = v.InferOutput<typeof TripSummaryPageConfig>;

export const TripSummaryPageConfigResponse = allKeys(v.object({ data: optional(TripSummaryPageConfig) }));
export type TripSummaryPageConfigResponse = v.InferOutput<typeof TripSummaryPageConfigResponse>;
