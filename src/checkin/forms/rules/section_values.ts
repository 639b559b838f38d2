import type {
  RegulatoryDetailsField,
  RegulatoryDetailsType,
} from "#/checkin/forms/records/regulatory_details";
import { isObject } from "#/core/records";

/**
 * What the fields of a section hold, by their names, also while they are out of sight. A field with alternatives holds
 * the values of each under its name, and in "selectedChoiceTypeName" the one that people have chosen. A field for a name
 * holds "firstName" and "lastName".
 */
export type SectionValues = Record<string, unknown>;

export function buildSectionValues(fields: readonly RegulatoryDetailsField[] = []): SectionValues {
  const values: SectionValues = {};
  for (const { fieldName, value, fieldChoices } of fields) {
    if (fieldName) values[fieldName] = fieldChoices?.length ? valuesOfChoices(fieldChoices) : (value ?? null);
  }
  return values;
}

function valuesOfChoices(choices: readonly RegulatoryDetailsType[]): SectionValues {
  const begun = choices.find(({ requiredDetailsFields = [] }) =>
    requiredDetailsFields.some(({ value }) => isThere(value)),
  );
  const values: SectionValues = begun?.typeName ? { selectedChoiceTypeName: begun.typeName } : {};
  for (const { typeName, requiredDetailsFields } of choices) {
    if (typeName) values[typeName] = buildSectionValues(requiredDetailsFields);
  }
  return values;
}

export const isThere = (value: unknown): boolean => value !== undefined && value !== null;

/** The values that lie below a name, if any do. */
export const valuesBelow = (values: SectionValues, name: string): SectionValues | undefined =>
  isObject(values[name]) ? (values[name] as SectionValues) : undefined;
