import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalInteger,
  optionalList,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { BookingDictionaries } from "./dictionaries";

export const FareConditionTemplateParameter = allKeys(
  v.object({
    /** How to read the value: "AmountTemplateParameter", "DateTemplateParameter", … */
    templateType: optionalText,
    value: v.optional(v.unknown()),
  }),
);
export type FareConditionTemplateParameter = v.InferOutput<typeof FareConditionTemplateParameter>;

/** The value of an "AmountTemplateParameter": a fee in its currency's smallest unit. */
export const PenaltyAmount = v.object({ currency: optionalText, amount: optionalInteger });
export type PenaltyAmount = v.InferOutput<typeof PenaltyAmount>;

export const FareConditionDetail = allKeys(
  v.object({
    /** Three letters that stand for a text. */
    descriptionCode: optionalText,
    /** What goes into it. */
    localizationParameters: optionalList(FareConditionTemplateParameter),
  }),
);
export type FareConditionDetail = v.InferOutput<typeof FareConditionDetail>;

/** What holds for some travellers on some flights, such as the fee for a change before departure. */
export const FareConditionItem = allKeys(
  v.object({
    travelerIds: optionalTexts,
    flightIds: optionalTexts,
    category: optionalText,
    situation: optionalText,
    details: optionalList(FareConditionDetail),
  }),
);
export type FareConditionItem = v.InferOutput<typeof FareConditionItem>;

export const FareConditionsResponse = allKeys(
  v.object({
    data: optional(allKeys(v.object({ items: optionalList(FareConditionItem) }))),
    dictionaries: optional(BookingDictionaries),
  }),
);
export type FareConditionsResponse = v.InferOutput<typeof FareConditionsResponse>;

/** The same as one text, in the airline's words. */
export const RawFareCondition = v.object({
  travelerIds: optionalTexts,
  flightIds: optionalTexts,
  category: optionalText,
  rawDescription: optionalText,
});
export type RawFareCondition = v.InferOutput<typeof RawFareCondition>;

export const RawFareConditionsResponse = v.object({
  data: optional(v.object({ items: optionalList(RawFareCondition) })),
  dictionaries: optional(BookingDictionaries),
});
export type RawFareConditionsResponse = v.InferOutput<typeof RawFareConditionsResponse>;
