import * as v from "valibot";
import {
  mainListOrEmpty,
  optional,
  optionalFlag,
  optionalNumber,
  optionalText,
  saying,
} from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";

export const PoolContributor = v.object({
  /** The membership number. */
  id: optionalText,
  /** The status, as a rule "active" or "inactive". */
  status: optionalText,
  startDate: optionalText,
  endDate: optionalText,
  /** The relationship to the beneficiary, in the airline's words. */
  relationship: optionalText,
  contribution: optional(v.object({ currencyCode: optionalText, percentage: optionalNumber })),
});
export type PoolContributor = v.InferOutput<typeof PoolContributor>;

const PointsPool = v.object({
  id: optionalText,
  name: optionalText,
  status: optionalText,
  startDate: optionalText,
  endDate: optionalText,
  size: optionalNumber,
  beneficiary: optional(
    v.object({ id: optionalText, status: optionalText, startDate: optionalText, endDate: optionalText }),
  ),
  contributors: mainListOrEmpty(PoolContributor),
});

export const PointsPoolData = v.object({
  pool: v.nonOptional(optional(saying(PointsPool))),
  /** Whether this member gets the points, and decides on the pool. */
  isBeneficiary: optionalFlag,
  isContributor: optionalFlag,
});
export type PointsPoolData = v.InferOutput<typeof PointsPoolData>;

export const PointsPoolResponse = answerWith(PointsPoolData);
export type PointsPoolResponse = v.InferOutput<typeof PointsPoolResponse>;

/** Takes a contributor out of the pool, or closes all of it. */
export interface PoolStatusUpdate {
  readonly status: "inactive";
}
