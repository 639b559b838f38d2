import {
  effectiveFieldType,
  type RegulatoryDetailsConfig,
  type RegulatoryFieldType,
} from "#/checkin/forms/records/regulatory_config";
import type {
  RegulatoryDetailsField,
  RegulatoryDetailsSection,
  RegulatoryDetailsType,
} from "#/checkin/forms/records/regulatory_details";
import { buildSectionValues, isThere, type SectionValues, valuesBelow } from "./section_values";

/** A field in sight. Only these are drawn, checked and sent. */
export interface ShownField {
  readonly section: string;
  readonly name: string;
  readonly type: RegulatoryFieldType;
  /** What people choose from instead of entering a value: "passport" with its own fields, or another. */
  readonly alternatives: readonly RegulatoryDetailsType[] | undefined;
  /** The values among which that of the field lies under its name. */
  readonly values: SectionValues;
  readonly isLocked: boolean;
  /** The alternative that the field belongs to, if it does, and of which field that is one. */
  readonly within: Alternative | undefined;
}

interface Alternative {
  readonly fieldName: string;
  readonly typeName: string;
}

/** What people see of a section while it holds these values, in this order. */
export function shownFields(
  { sectionName = "", requiredDetailsFields }: RegulatoryDetailsSection,
  config: RegulatoryDetailsConfig,
  values: SectionValues,
): readonly ShownField[] {
  const collect = (
    fields: readonly RegulatoryDetailsField[] = [],
    own: SectionValues,
    within?: Alternative,
  ): readonly ShownField[] =>
    fieldsInSight(fields, own, config, sectionName).flatMap((field) => {
      const { fieldName: name = "", fieldChoices, value } = field;
      const type = effectiveFieldType(config, name, sectionName) ?? {};
      const alternatives = fieldChoices?.length ? fieldChoices : undefined;
      if (!name || (!alternatives && !type.type)) return [];
      const isRadio = !alternatives && (type.type === "radio" || type.type === "radio-button");
      const isLocked = !isRadio && (field.isLocked || (type.lockIfDataExists && isThere(value))) === true;
      const shown = { section: sectionName, name, type, alternatives, values: own, isLocked, within };
      const chosen = alternatives && chosenAlternative(shown);
      return chosen ? [shown, ...collect(chosen.fields, chosen.values, chosen.alternative)] : [shown];
    });
  return collect(requiredDetailsFields, values);
}

/** What is shown below a field with alternatives. */
function chosenAlternative({ name, alternatives, values }: ShownField) {
  const own = valuesBelow(values, name);
  const typeName = own?.selectedChoiceTypeName;
  const chosen = alternatives?.find((each) => each.typeName && each.typeName === typeName);
  if (!own || !chosen?.typeName) return undefined;
  return {
    alternative: { fieldName: name, typeName: chosen.typeName },
    fields: chosen.requiredDetailsFields,
    values: valuesBelow(own, chosen.typeName) ?? {},
  };
}

function fieldsInSight(
  fields: readonly RegulatoryDetailsField[],
  values: SectionValues,
  config: RegulatoryDetailsConfig,
  sectionName: string,
): readonly RegulatoryDetailsField[] {
  // A value that is out of sight itself brings nothing into sight. One that the airline hides does.
  const meetsCondition = (
    { fieldName = "" }: RegulatoryDetailsField,
    others: readonly RegulatoryDetailsField[],
  ): boolean => {
    const { dependOn, criteria = [] } = effectiveFieldType(config, fieldName, sectionName) ?? {};
    if (!dependOn || !criteria.length) return true;
    const rest = others.filter((other) => other.fieldName !== fieldName);
    const ground = rest.find((other) => other.fieldName === dependOn);
    return criteria.includes(String(values[dependOn])) && (!ground || meetsCondition(ground, rest));
  };
  return fields.filter((field) => !field.isHidden && meetsCondition(field, fields));
}

/** Whether the airline has all that it asks for in a section. Of alternatives, one is enough. */
export function areRequiredFieldsFilled(
  { sectionName = "", requiredDetailsFields = [] }: RegulatoryDetailsSection,
  config: RegulatoryDetailsConfig,
): boolean {
  const areFilled = (fields: readonly RegulatoryDetailsField[]): boolean =>
    fieldsInSight(fields, buildSectionValues(fields), config, sectionName).every(
      ({ value, fieldChoices }) =>
        isThere(value) || fieldChoices?.length === 0 || fieldChoices?.some(isEnough),
    );
  const isEnough = ({ requiredDetailsFields: fields = [] }: RegulatoryDetailsType) =>
    fields.length > 0 && areFilled(fields);
  return areFilled(requiredDetailsFields);
}
