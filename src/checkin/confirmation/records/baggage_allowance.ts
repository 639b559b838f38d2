import * as v from "valibot";
import { answerData } from "#/checkin/service/records/answer_data";
import {
  allKeys,
  lenient,
  optional,
  optionalInteger,
  optionalList,
  optionalText,
  plainKeys,
  wholeList,
} from "#/core/records";

const CheckInBaggagePolicy = allKeys(
  v.object({ qualifier: optionalText, weightAmount: optionalText, weightUnit: optionalText }),
);

export const CheckInTotalAllowance = plainKeys(
  v.object({
    /** The number of pieces. */
    quantity: optionalInteger,
    weightUnit: optionalText,
    weightAmount: optionalText,
    /** The policies, the first of which holds in place of the weight above. */
    baggagePolicies: wholeList(CheckInBaggagePolicy),
  }),
);
export type CheckInTotalAllowance = v.InferOutput<typeof CheckInTotalAllowance>;

const CheckInAllowanceTravelerName = allKeys(v.object({ firstName: optionalText, lastName: optionalText }));

export const CheckInAllowanceTraveler = allKeys(
  v.object({
    id: optionalText,
    accompanyingTravelerId: optionalText,
    name: optional(CheckInAllowanceTravelerName),
    passengerTypeCode: optionalText,
  }),
);
export type CheckInAllowanceTraveler = v.InferOutput<typeof CheckInAllowanceTraveler>;

/** What some of the travellers may check in for free. */
export const CheckInAllowanceItem = allKeys(
  v.object({
    totalAllowance: lenient(CheckInTotalAllowance),
    travelerInfo: v.nonOptional(optionalList(CheckInAllowanceTraveler)),
  }),
);
export type CheckInAllowanceItem = v.InferOutput<typeof CheckInAllowanceItem>;

export const CheckInBaggageAllowance = v.object({
  items: v.nonOptional(optionalList(CheckInAllowanceItem)),
});

export const CheckInBaggageAllowanceResponse = v.object({ data: answerData(CheckInBaggageAllowance) });
export type CheckInBaggageAllowanceResponse = v.InferOutput<typeof CheckInBaggageAllowanceResponse>;
