import * as v from "valibot";
import { optional, optionalList, optionalText } from "#/core/records";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { answerData } from "./answer_data";

export const PassengerTitle = v.object({
  code: optionalText,
  name: optionalText,
  /** The gender that the title implies: "M", "F", or "U" for either. */
  gender: optionalText,
  localizationKey: optionalText,
});
export type PassengerTitle = v.InferOutput<typeof PassengerTitle>;

export const PassengerTitleListResponse = v.object({
  data: answerData(v.object({ titles: optionalList(PassengerTitle) })),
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
  data: answerData(v.object({ airlines: optionalList(FrequentFlyerProgramOption) })),
});
export type FrequentFlyerProgramListResponse = v.InferOutput<typeof FrequentFlyerProgramListResponse>;
