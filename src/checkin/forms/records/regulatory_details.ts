import * as v from "valibot";
import { answerData } from "#/checkin/service/records/answer_data";
import { optionalFlag, optionalText, wholeList } from "#/core/records";

/** Something that the authorities want to know. */
export interface RegulatoryDetailsField {
  readonly fieldName?: string | undefined;
  /** The value. Absent as long as nobody has told. */
  readonly value?: unknown;
  /** Groups of fields, of which one is enough: a passport or an identity card. */
  readonly fieldChoices?: RegulatoryDetailsType[] | undefined;
  readonly isHidden?: boolean | undefined;
  readonly isLocked?: boolean | undefined;
}

export interface RegulatoryDetailsType {
  readonly typeName?: string | undefined;
  readonly requiredDetailsFields?: RegulatoryDetailsField[] | undefined;
}

const fields = wholeList(v.lazy((): v.GenericSchema<unknown, RegulatoryDetailsField> => Field));

const Field = v.object({
  fieldName: optionalText,
  value: v.optional(v.unknown()),
  fieldChoices: wholeList(v.object({ typeName: optionalText, requiredDetailsFields: fields })),
  isHidden: optionalFlag,
  isLocked: optionalFlag,
});

export const RegulatoryDetailsSection = v.object({
  /** The name of the section: "travelDocument". */
  sectionName: optionalText,
  canBeDeclined: optionalFlag,
  requiredDetailsFields: fields,
});
export type RegulatoryDetailsSection = v.InferOutput<typeof RegulatoryDetailsSection>;

/** What the airline knows of a traveller, and still wants to. */
export const RegulatoryDetails = v.object({
  /** The sections in the order in which they are shown. */
  sections: wholeList(RegulatoryDetailsSection),
  /** Whether nothing stands in the way any more. */
  statusCleared: optionalFlag,
});
export type RegulatoryDetails = v.InferOutput<typeof RegulatoryDetails>;

export const RegulatoryDetailsResponse = v.object({ data: answerData(RegulatoryDetails) });
export type RegulatoryDetailsResponse = v.InferOutput<typeof RegulatoryDetailsResponse>;
