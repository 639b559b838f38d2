import * as v from "valibot";
import { mainList, mainListOrEmpty, optionalInteger, optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const NomineeStatus = enumeration("NomineeStatus", "activated", "deactivated", "closed", "created");
export type NomineeStatus = ValueOf<typeof NomineeStatus>;

/** Whether a nominee gives to the member's pool, where that is possible. */
export type NomineePoolStatus = "has_pool" | "no_pool" | "not_applicable";

/** A member who has named this one as nominee. */
export const Sponsor = v.object({
  id: optionalText,
  /** The membership number. */
  peloraId: optionalText,
  firstName: optionalText,
  lastName: optionalText,
  /** The status, as a rule a `NomineeStatus`. */
  status: optionalText,
  startDate: optionalText,
  endDate: optionalText,
});
export type Sponsor = v.InferOutput<typeof Sponsor>;

/** A member whom this one has named. */
export const Nominee = v.object({
  ...Sponsor.entries,
  /** The status in the pool, as a rule a `NomineePoolStatus`. All else counts as "not_applicable". */
  poolStatus: optionalText,
});
export type Nominee = v.InferOutput<typeof Nominee>;

export const SponsorListResponse = answerWith(v.object({ items: mainListOrEmpty(Sponsor) }));
export type SponsorListResponse = v.InferOutput<typeof SponsorListResponse>;

/** The answer for a member who has sponsors already: without a list, it doesn't say that they have gone. */
export const KnownSponsorsResponse = answerWith(v.object({ items: mainList(Sponsor) }));

export const NomineeListResponse = answerWith(v.object({ items: mainListOrEmpty(Nominee) }));
export type NomineeListResponse = v.InferOutput<typeof NomineeListResponse>;

export const NomineeModuleConfig = v.object({
  maxNominees: optionalInteger,
  maxSponsors: optionalInteger,
  supportEmail: optionalText,
  tncUrl: optionalText,
  pdfFormUrl: optionalText,
});
export type NomineeModuleConfig = v.InferOutput<typeof NomineeModuleConfig>;

export interface NomineeStatusUpdate {
  readonly status: Extract<NomineeStatus, "activated" | "deactivated">;
}
