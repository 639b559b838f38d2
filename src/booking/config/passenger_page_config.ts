import * as v from "valibot";
import { calendarDay } from "#/core/dates/calendar_days";
import { allKeys, listOrEmpty, optional, optionalFlag, optionalMap } from "#/core/records";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { BookingApiError } from "#/travel/failures/engine_error";
import {
  BookingPageHeaderConfig,
  FieldEditConfig,
  LoaderPageSectionConfig,
  PageLoaderConfig,
  PlaceholderContentConfig,
  passengerInputFields,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

/** Whether the airline wants to know the travel documents of passengers in advance. */
export const BookingConfigPassengerResponseApisModeEnum = enumeration(
  "BookingConfigPassengerResponseApisModeEnum",
  "hidden",
  "mandatory",
  "optional",
);
export type ApisMode = ValueOf<typeof BookingConfigPassengerResponseApisModeEnum>;

/** When passengers of a type were born. What isn't given or no date has no limit. */
export const PassengerFormDateRange = v.object({ from: calendarDay, to: calendarDay });
export type PassengerFormDateRange = v.InferOutput<typeof PassengerFormDateRange>;

/** What people may change, and how old passengers are. */
export const PassengerFormInputFieldsConfig = allKeys(
  v.object({
    ...passengerInputFields,
    middleName: optional(FieldEditConfig),
    frequentFlyerNumber: optional(FieldEditConfig),
    /** The dates of birth by the code of the passenger type. */
    dob: optionalMap(optional(PassengerFormDateRange)),
  }),
);
export type PassengerFormInputFieldsConfig = v.InferOutput<typeof PassengerFormInputFieldsConfig>;

export const PassengerPageConfig = allKeys(
  v.object({
    apisSection: optional(
      v.object({
        attributes: optional(
          v.object({
            mode: optional(
              v.pipe(
                v.string(),
                v.transform((name) => BookingConfigPassengerResponseApisModeEnum.byName(name)),
              ),
            ),
          }),
        ),
      }),
    ),
    cartSummaryPage: optional(LoaderPageSectionConfig),
    emergencyContactForm: optional(v.object({ shouldExpand: optionalFlag })),
    peloraPointsAccrualCalculator: optional(SectionSwitchConfig),
    peloraQuickSignUp: optional(SectionVisibilityConfig),
    extraServicePage: optional(LoaderPageSectionConfig),
    tripSummaryPage: optional(LoaderPageSectionConfig),
    paymentPage: optional(LoaderPageSectionConfig),
    header: optional(BookingPageHeaderConfig),
    lateLogin: optional(SectionSwitchConfig),
    newsletterSubscription: optional(SectionVisibilityConfig),
    otpAuthenticationCheckbox: optional(SectionVisibilityConfig),
    passengerPage: optional(
      v.object({
        inputFields: optional(PassengerFormInputFieldsConfig),
        attributes: optional(v.object({ loader: optional(PageLoaderConfig) })),
      }),
    ),
    placeholderContent: optional(PlaceholderContentConfig),
    shareItineraryFeature: optional(SectionSwitchConfig),
    skipToPaymentButton: optional(SectionVisibilityConfig),
    bookingStepper: optional(SectionVisibilityConfig),
  }),
);
export type PassengerPageConfig = v.InferOutput<typeof PassengerPageConfig>;

export const PassengerPageConfigResponse = v.object({
  errors: listOrEmpty(BookingApiError),
  warnings: listOrEmpty(BookingApiError),
  data: optional(PassengerPageConfig),
});
export type PassengerPageConfigResponse = v.InferOutput<typeof PassengerPageConfigResponse>;

export const apisMode = (config: PassengerPageConfig | undefined): ApisMode =>
  config?.apisSection?.attributes?.mode ?? "optional";
