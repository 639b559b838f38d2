import * as v from "valibot";
import { listOrEmpty, optional, optionalFlag, optionalText } from "#/core/records";
import { BookingApiError } from "#/travel/failures/engine_error";
import { answerData } from "./answer_data";
import { readableMap } from "./readable_map";

/** A line that tells what a fare includes. */
export const FareCharacteristic = v.object({
  id: optionalText,
  icon: optionalText,
  localization: optional(v.object({ title: optionalText, value: optionalText })),
});
export type FareCharacteristic = v.InferOutput<typeof FareCharacteristic>;

const look = {
  code: optionalText,
  fontColor: optionalText,
  localization: optionalText,
};

export const FareFamilyCategory = v.object({ ...look, name: optionalText });

/** How the app shows the fares of one family. */
export const FareFamilyAttributes = v.object({
  ...look,
  category: optionalText,
  characteristics: listOrEmpty(FareCharacteristic),
  /** Whether a better fare may be offered to those who choose one of this family. */
  allowUpsell: optionalFlag,
  upsellComparisons: listOrEmpty(FareCharacteristic),
});
export type FareFamilyAttributes = v.InferOutput<typeof FareFamilyAttributes>;

/** Categories and fare families by code. */
export const FareAttributeData = v.object({
  categories: readableMap(FareFamilyCategory),
  fareFamilies: readableMap(FareFamilyAttributes),
});
export type FareAttributeData = v.InferOutput<typeof FareAttributeData>;

export const FareAttributeResponse = v.object({
  errors: listOrEmpty(BookingApiError),
  warnings: listOrEmpty(BookingApiError),
  data: answerData(FareAttributeData),
});
export type FareAttributeResponse = v.InferOutput<typeof FareAttributeResponse>;
