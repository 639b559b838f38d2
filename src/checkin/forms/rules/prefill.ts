import { effectiveFieldType, type RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import type { RegulatoryDetailsSection } from "#/checkin/forms/records/regulatory_details";
import type { KnownPerson } from "./known_people";
import { isThere, type SectionValues, valuesBelow } from "./section_values";
import { typedFilters } from "./typed_filters";

/** Adds what is known of somebody to what a section holds, as they could type it there. What is there already stays. */
export function prefillSectionValues(
  values: SectionValues,
  { sectionName = "" }: RegulatoryDetailsSection,
  { nationality: nationalityCode, gender, birthDate, passport: { number, ...passport } }: KnownPerson,
  config: RegulatoryDetailsConfig = {},
): SectionValues {
  if (sectionName === "nationalityInformation") return withMissing(values, { nationalityCode });
  if (sectionName === "personalDetails") return withMissing(values, { gender, birthDate });
  if (sectionName !== "travelDocument") return values;
  const filters = typedFilters(effectiveFieldType(config, "number", sectionName) ?? {});
  const typed = filters.reduce((text, filter) => filter(text), number ?? "");
  return withPassport(values, { ...passport, number: typed, nationalityCode });
}

/** The values with what is known and missing, but only where the section has a field for it. */
function withMissing(values: SectionValues, known: SectionValues): SectionValues {
  const added = Object.entries(known).filter(
    ([name, text]) => text && name in values && !isThere(values[name]),
  );
  return { ...values, ...Object.fromEntries(added) };
}

const DOCUMENT = "documentTypeDropdown";

function withPassport(values: SectionValues, known: SectionValues): SectionValues {
  const choice = valuesBelow(values, DOCUMENT);
  const passport = choice && valuesBelow(choice, "passport");
  if (!choice || !passport || !Object.values(known).some(Boolean)) return values;
  const { selectedChoiceTypeName = "passport" } = choice;
  if (selectedChoiceTypeName !== "passport") return values;
  const { nationalityCode } = known;
  const filled = withMissing(passport, isSamePassport(passport, known) ? known : { nationalityCode });
  return { ...values, [DOCUMENT]: { ...choice, selectedChoiceTypeName, passport: filled } };
}

/**
 * Whether the passport is the known one. The date of one passport beside the number of another would be one that doesn't exist.
 */
function isSamePassport(passport: SectionValues, known: SectionValues): boolean {
  const agreesOn = (name: string) => !isThere(passport[name]) || passport[name] === known[name];
  return isThere(passport.number)
    ? agreesOn("number")
    : agreesOn("expiryDate") && agreesOn("issuanceCountryCode");
}
