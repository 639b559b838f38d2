import * as v from "valibot";
import { optionalText } from "#/core/records";
import { answerWith } from "#/loyalty/answer_with";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const NomineeRequestType = enumeration("NomineeRequestType", "requestNew", "replacement");
export type NomineeRequestType = ValueOf<typeof NomineeRequestType>;

export const NomineeRelationship = enumeration("NomineeRelationship", "family", "friend");
export type NomineeRelationship = ValueOf<typeof NomineeRelationship>;

interface Wording {
  /** The word that the airline reads. */
  readonly value: string;
  /** The key of the text that people read. */
  readonly label: string;
}

export const requestTypes: Readonly<Record<NomineeRequestType, Wording>> = {
  requestNew: { value: "New", label: "add_nominee_new_type" },
  replacement: { value: "Replacement", label: "add_nominee_replacement_type" },
};

export const relationships: Readonly<Record<NomineeRelationship, Wording>> = {
  family: { value: "Family", label: "add_nominee_relation_family" },
  friend: { value: "Friend", label: "add_nominee_relation_friend" },
};

/** Which part of their points people can give to a pool, in percent. */
export const contributions = [50, 60, 70, 80, 90, 100] as const;

export const NomineeSaveResponse = answerWith(v.object({ submissionId: optionalText }));
export type NomineeSaveResponse = v.InferOutput<typeof NomineeSaveResponse>;

/** Takes a saved nominee out of a submission. */
export interface NomineeEntryRemoval {
  readonly submissionId: string;
  readonly nomineePeloraId: string;
}
