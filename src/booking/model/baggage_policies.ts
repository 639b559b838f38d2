import * as v from "valibot";
import {
  listOrEmpty,
  optional,
  optionalInteger,
  optionalText,
  wholeList,
  wholeListOrEmpty,
} from "#/core/records";
import { answerData } from "./answer_data";
import { BookingDictionaries } from "./dictionaries";

/** A list of ids, which the engine may write as numbers here. */
const ids = wholeListOrEmpty(v.pipe(v.union([v.string(), v.number()]), v.transform(String)));

const Airport = v.object({ airportCode: optionalText });

export const BaggagePolicyBound = v.object({
  flightIds: ids,
  origin: optional(Airport),
  destination: optional(Airport),
});
export type BaggagePolicyBound = v.InferOutput<typeof BaggagePolicyBound>;

export const BaggageReasonForIssuance = v.object({
  code: optionalText,
  subCode: optionalText,
  category: optional(v.object({ group: optionalText, subGroup: optionalText })),
});

/** A measured property of a bag, such as its largest weight. */
export const BaggageCharacteristic = v.object({
  type: optionalText,
  qualifier: optionalText,
  value: optionalText,
  unit: optionalText,
});
export type BaggageCharacteristic = v.InferOutput<typeof BaggageCharacteristic>;

export const BaggagePolicyReason = v.object({
  policyDetails: wholeListOrEmpty(BaggageCharacteristic),
  reasonForIssuance: optional(BaggageReasonForIssuance),
  description: optionalText,
});
export type BaggagePolicyReason = v.InferOutput<typeof BaggagePolicyReason>;

/** The baggage that some travellers may take along on some flights: a number of pieces, or a weight. */
export const BaggageAllowance = v.object({
  flightIds: ids,
  travelerIds: ids,
  airlineCode: optionalText,
  details: optional(
    v.object({
      type: optionalText,
      quantity: optionalInteger,
      baggageCharacteristics: wholeList(BaggagePolicyReason),
      weightUnit: optionalText,
    }),
  ),
});
export type BaggageAllowance = v.InferOutput<typeof BaggageAllowance>;

export const BaggagePolicyResponse = v.object({
  data: answerData(
    v.object({
      // Somebody whose allowance can't be read has one all the same: `lacksItems` tells.
      air: optional(v.object({ bounds: listOrEmpty(BaggagePolicyBound) })),
      freeCarryOnAllowance: listOrEmpty(BaggageAllowance),
      freeCheckedBaggageAllowance: listOrEmpty(BaggageAllowance),
    }),
  ),
  dictionaries: optional(BookingDictionaries),
});
export type BaggagePolicyResponse = v.InferOutput<typeof BaggagePolicyResponse>;
