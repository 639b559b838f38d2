import type { RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import { effectiveFieldType } from "#/checkin/forms/records/regulatory_config";
import type {
  RegulatoryDetailsField,
  RegulatoryDetailsSection,
} from "#/checkin/forms/records/regulatory_details";
import { RegulatoryDetailsException } from "#/checkin/forms/records/regulatory_details_exception";
import { compilePattern } from "./field_errors";

/** What of a section the forms have to do without, for whoever looks after the configuration. */
export function findUnusable(
  { sectionName = "", requiredDetailsFields }: RegulatoryDetailsSection,
  config: RegulatoryDetailsConfig,
): RegulatoryDetailsException | undefined {
  const describe = (fields: readonly RegulatoryDetailsField[] = []): readonly string[] =>
    fields.flatMap(({ fieldName = "", fieldChoices = [], isHidden }) => {
      if (isHidden) return [];
      const { type, pattern } = effectiveFieldType(config, fieldName, sectionName) ?? {};
      return [
        ...(type || fieldChoices.length ? [] : [`${fieldName} has no known type`]),
        ...(pattern && !compilePattern(pattern) ? [`${fieldName} has a broken pattern`] : []),
        ...fieldChoices.flatMap(({ requiredDetailsFields: own }) => describe(own)),
      ];
    });
  const faults = describe(requiredDetailsFields);
  return faults.length
    ? new RegulatoryDetailsException(`In ${sectionName}, ${faults.join(", ")}`)
    : undefined;
}
