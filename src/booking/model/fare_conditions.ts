import * as v from "valibot";
import { allKeys, optional, optionalInteger, optionalText, wholeList } from "#/core/records";
import { answerData, wholeTexts } from "./answer_data";
import { BookingDictionaries } from "./dictionaries";

export const FareConditionTemplateParameter = allKeys(
  v.object({
    /** How to read the value: "AmountTemplateParameter", "DateTemplateParameter", … */
    templateType: optionalText,
    value: v.optional(v.unknown()),
  }),
);

/** The value of an "AmountTemplateParameter": a fee in its currency's smallest unit. */
export const PenaltyAmount = v.object({ currency: optionalText, amount: optionalInteger });
export type PenaltyAmount = v.InferOutput<typeof PenaltyAmount>;

export const FareConditionDetail = allKeys(
  v.object({
    /** Three letters that stand for a text. */
    descriptionCode: optionalText,
    /** The values that go into the text. */
    localizationParameters: wholeList(FareConditionTemplateParameter),
  }),
);
export type FareConditionDetail = v.InferOutput<typeof FareConditionDetail>;

/** A condition for some travellers on some flights, such as the fee for a change before departure. */
export const FareConditionItem = allKeys(
  v.object({
    travelerIds: wholeTexts,
    flightIds: wholeTexts,
    category: optionalText,
    situation: optionalText,
    details: wholeList(FareConditionDetail),
  }),
);
export type FareConditionItem = v.InferOutput<typeof FareConditionItem>;

export const FareConditionsResponse = allKeys(
  v.object({
    data: answerData(allKeys(v.object({ items: wholeList(FareConditionItem) }))),
    dictionaries: optional(BookingDictionaries),
  }),
);
export type FareConditionsResponse = v.InferOutput<typeof FareConditionsResponse>;

/** A condition as one text, in the airline's words. */
export const RawFareCondition = v.object({
  travelerIds: wholeTexts,
  flightIds: wholeTexts,
  category: optionalText,
  rawDescription: optionalText,
});
export type RawFareCondition = v.InferOutput<typeof RawFareCondition>;

export const RawFareConditionsResponse = v.object({
  data: answerData(v.object({ items: wholeList(RawFareCondition) })),
  dictionaries: optional(BookingDictionaries),
});
export type RawFareConditionsResponse = v.InferOutput<typeof RawFareConditionsResponse>;
