import * as v from "valibot";
import { optional, optionalList, optionalMap, optionalText } from "#/core/records";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { BookingApiError } from "#/travel/failures/booking_api_error";

/** A country as travellers pick it: for a nationality, a passport or a phone number. */
export const BookingCountry = v.object({
  name: optionalText,
  dialingCode: optionalText,
  alpha2Code: optionalText,
  alpha3Code: optionalText,
});
export type BookingCountry = v.InferOutput<typeof BookingCountry>;

export const BookingAirline = v.object({ code: optionalText, name: optionalText });
export type BookingAirline = v.InferOutput<typeof BookingAirline>;

/** Lists of all kinds, kept as they came. */
export const StaticDataResponse = v.object({
  data: optionalMap(v.unknown()),
  errors: optionalList(BookingApiError),
  warnings: optionalList(BookingApiError),
});
export type StaticDataResponse = v.InferOutput<typeof StaticDataResponse>;

/** What the app keeps of them: "COUNTRY_LIST", "AIRLINE_CODE_LIST" and more, each to be read by itself. */
export const CachedStaticData = v.object({ data: optionalMap(v.unknown()) });
export type CachedStaticData = v.InferOutput<typeof CachedStaticData>;

export const PassengerTitle = v.object({
  code: optionalText,
  name: optionalText,
  /** That the title implies: "M", "F", or "U" for either. */
  gender: optionalText,
  localizationKey: optionalText,
});
export type PassengerTitle = v.InferOutput<typeof PassengerTitle>;

export const PassengerTitleListResponse = v.object({
  data: optional(v.object({ titles: optionalList(PassengerTitle) })),
});
export type PassengerTitleListResponse = v.InferOutput<typeof PassengerTitleListResponse>;

/** The characters of a membership number. */
export const BookingFrequentFlyerInputType = enumeration(
  "BookingFrequentFlyerInputType",
  "alphanumeric",
  "number",
  "alphabet",
);
export type BookingFrequentFlyerInputType = ValueOf<typeof BookingFrequentFlyerInputType>;

/** A programme that a passenger can be a member of. */
export const FrequentFlyerProgramOption = v.object({
  airlineCode: optionalText,
  name: optionalText,
  localizationKey: optionalText,
  inputType: optional(
    v.pipe(
      v.string(),
      v.transform((name) => BookingFrequentFlyerInputType.byName(name)),
    ),
  ),
});
export type FrequentFlyerProgramOption = v.InferOutput<typeof FrequentFlyerProgramOption>;

export const FrequentFlyerProgramListResponse = v.object({
  data: optional(v.object({ airlines: optionalList(FrequentFlyerProgramOption) })),
});
export type FrequentFlyerProgramListResponse = v.InferOutput<typeof FrequentFlyerProgramListResponse>;
