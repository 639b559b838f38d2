import * as v from "valibot";
import { optional, optionalFlag } from "#/core/records";
import { answerData } from "./answer_data";
import { CheckInJourneyConfigurations, texts } from "./journeys";

/** How the check-in of a journey has ended. */
export const CheckInAcceptanceResult = v.object({
  accepted: optionalFlag,
  partial: optionalFlag,
  /** Ids of travellers, not of journey elements as in a journey. */
  nonCheckedIn: texts,
  checkedIn: texts,
  journeyConfigurations: optional(CheckInJourneyConfigurations),
});

export const CheckInAcceptanceResponse = v.object({ data: answerData(CheckInAcceptanceResult) });
export type CheckInAcceptanceResponse = v.InferOutput<typeof CheckInAcceptanceResponse>;
