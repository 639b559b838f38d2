import * as v from "valibot";
import { allKeys, listOrEmpty, optional, optionalFlag, optionalInteger } from "#/core/records";
import {
  BookingPageHeaderConfig,
  LoaderPageSectionConfig,
  PlaceholderContentConfig,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

const texts = listOrEmpty(v.string());

/** The kinds of booking for which a button is there, and the time after which it comes. */
const buttonRules = { applicableFlowTypes: texts, buttonDisplayDelay: optionalInteger };

const button = <Entries extends v.ObjectEntries>(rules: Entries) =>
  allKeys(v.object({ isEnabled: optionalFlag, attributes: optional(allKeys(v.object(rules))) }));

export const ConfirmationButtonConfig = button(buttonRules);

export const CancelAndRefundButtonConfig = button({ paymentMethods: texts, ...buttonRules });

export const ConfirmationPageConfig = allKeys(
  v.object({
    bookingStepper: optional(SectionVisibilityConfig),
    cancelAndRefundButton: optional(CancelAndRefundButtonConfig),
    changeFlightButton: optional(ConfirmationButtonConfig),
    confirmationPage: optional(LoaderPageSectionConfig),
    header: optional(BookingPageHeaderConfig),
    lateLogin: optional(SectionSwitchConfig),
    modifyPassengerButton: optional(ConfirmationButtonConfig),
    paymentPage: optional(LoaderPageSectionConfig),
    placeholderContent: optional(PlaceholderContentConfig),
    shareItineraryFeature: optional(SectionSwitchConfig),
  }),
);
export type ConfirmationPageConfig = v.InferOutput<typeof ConfirmationPageConfig>;

export const ConfirmationPageConfigResponse = allKeys(v.object({ data: optional(ConfirmationPageConfig) }));
export type ConfirmationPageConfigResponse = v.InferOutput<typeof ConfirmationPageConfigResponse>;
