import * as v from "valibot";
import { allKeys, optional } from "#/core/records";
import {
  BookingPageHeaderConfig,
  LoaderPageSectionConfig,
  PassengerPageSectionConfig,
  PlaceholderContentConfig,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

export const CartSummaryPageConfig = allKeys(
  v.object({
    bookingStepper: optional(SectionVisibilityConfig),
    cartSummaryPage: optional(LoaderPageSectionConfig),
    extraServicePage: optional(LoaderPageSectionConfig),
    flightSelectionPage: optional(LoaderPageSectionConfig),
    header: optional(BookingPageHeaderConfig),
    lateLogin: optional(SectionSwitchConfig),
    passengerPage: optional(PassengerPageSectionConfig),
    /** The section of the trip summary. Its "shouldDisplay" decides whether that comes before payment. */
    tripSummaryPage: optional(LoaderPageSectionConfig),
    paymentPage: optional(LoaderPageSectionConfig),
    placeholderContent: optional(PlaceholderContentConfig),
    shareItineraryFeature: optional(SectionSwitchConfig),
  }),
);
export type CartSummaryPageConfig = v.InferOutput<typeof CartSummaryPageConfig>;

export const CartSummaryPageConfigResponse = allKeys(v.object({ data: optional(CartSummaryPageConfig) }));
export type CartSummaryPageConfigResponse = v.InferOutput<typeof CartSummaryPageConfigResponse>;
