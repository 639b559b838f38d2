import { compareStructural } from "mobx";
import { effectiveFieldType, type RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import type {
  RegulatoryDetails,
  RegulatoryDetailsField,
  RegulatoryDetailsSection,
} from "#/checkin/forms/records/regulatory_details";
import { RegulatoryDetailsException } from "#/checkin/forms/records/regulatory_details_exception";
import { type FieldContext, flattenSectionValues } from "#/checkin/forms/rules/field_contents";
import type { FieldLists } from "#/checkin/forms/rules/field_lists";
import { buildSectionValues, type SectionValues } from "#/checkin/forms/rules/section_values";
import { shownFields } from "#/checkin/forms/rules/shown_fields";

/** The code of forms that nobody could complete. Only the web check-in can help then. */
export const UNUSABLE = "600051";

/** Makes sure that people can fill in all that is asked for. Throws what is told of a failed call with that code. */
export function validateDetails(
  { sections = [] }: RegulatoryDetails,
  config: RegulatoryDetailsConfig,
  lists: FieldLists,
  correlationId: string | undefined,
): void {
  const faults = sections.flatMap((section) => faultsIn(section, config, lists));
  if (!faults.length) return;
  throw Object.assign(new RegulatoryDetailsException(`Invalid RD Data: ${faults.join(", ")}`), {
    code: UNUSABLE,
    "correlation-id": correlationId,
  });
}

function faultsIn(
  { sectionName, requiredDetailsFields }: RegulatoryDetailsSection,
  config: RegulatoryDetailsConfig,
  lists: FieldLists,
): readonly string[] {
  if (!sectionName) return ["sectionName is null or empty"];
  const faultOf = (name: string): string | undefined => {
    const { type, selections } = effectiveFieldType(config, name, sectionName) ?? {};
    switch (type) {
      case undefined:
        return "fieldType is null";
      case "country-dropdown":
      case "country-phone-dropdown":
        return lists.countries(selections).length ? undefined : `countryList of ${type} is empty`;
      case "state-dropdown":
        return lists.hasStates(selections) ? undefined : `stateMap of ${type} is empty`;
      case "dropdown":
      case "radio":
      case "radio-button":
        return lists.codes(selections).length ? undefined : `list of ${type} is empty`;
      default:
        return undefined;
    }
  };
  const check = (fields: readonly RegulatoryDetailsField[] = []): readonly string[] =>
    fields.flatMap(({ fieldName, isHidden, fieldChoices = [] }) => {
      if (isHidden) return [];
      if (!fieldName) return [`${sectionName}: fieldName is null or empty`];
      const fault = faultOf(fieldName);
      if (fault) return [`${sectionName}.${fieldName}: ${fault}`];
      return fieldChoices.flatMap((choice) => check(choice.requiredDetailsFields));
    });
  return check(requiredDetailsFields);
}

/** What the airline has kept of a section differently from what was sent, for whoever looks after the service. */
export function checkSavedSection(
  sent: SectionValues,
  section: RegulatoryDetailsSection | undefined,
  config: RegulatoryDetailsConfig,
  context: FieldContext,
): RegulatoryDetailsException | undefined {
  const values = buildSectionValues(section?.requiredDetailsFields);
  const kept = section ? flattenSectionValues(shownFields(section, config, values), context) : {};
  const names = [...new Set([...Object.keys(sent), ...Object.keys(kept)])];
  const different = names.filter((name) => !compareStructural(sent[name], kept[name]));
  return different.length
    ? new RegulatoryDetailsException(
        `Inconsistent resultData between request resultData and api response: ${different.join(", ")}`,
      )
    : undefined;
}
