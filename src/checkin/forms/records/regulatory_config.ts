import * as v from "valibot";
import { answerData } from "#/checkin/service/records/answer_data";
import { calendarDay } from "#/core/dates/calendar_days";
import {
  isObject,
  lenient,
  optional,
  optionalFlag,
  optionalInteger,
  optionalMap,
  optionalText,
} from "#/core/records";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** How people fill in a field. */
export const JourneyRegulatoryConfigSectionInputEnum = enumeration(
  "JourneyRegulatoryConfigSectionInputEnum",
  "country-dropdown",
  "country-phone-dropdown",
  "field-choices-dropdown",
  "state-dropdown",
  "dropdown",
  "radio",
  "radio-button",
  "date-picker",
  "name-text",
  "textbox",
  "text",
);
export type JourneyRegulatoryConfigSectionInputEnum = ValueOf<typeof JourneyRegulatoryConfigSectionInputEnum>;

const kind = optional(
  v.pipe(
    v.string(),
    v.transform((name) => JourneyRegulatoryConfigSectionInputEnum.byName(name)),
  ),
);

const texts = v.nullish(v.array(v.pipe(v.unknown(), v.transform(String))), () => []);

/** Where the choices of a field come from. */
export const RegulatorySelections = v.object({
  /** A list of the airline's static data: "COUNTRY_LIST". */
  list: optionalText,
  /** The choices themselves: a list; for states, lists by country. */
  values: v.optional(v.unknown()),
});
export type RegulatorySelections = v.InferOutput<typeof RegulatorySelections>;

export const RegulatoryFieldType = v.object({
  type: kind,
  lockIfDataExists: optionalFlag,
  /** Whether people see how many characters they have typed, and can't type more. */
  displayLength: optionalFlag,
  minDate: calendarDay,
  maxDate: calendarDay,
  pattern: optionalText,
  minLength: optionalInteger,
  maxLength: optionalInteger,
  selections: optional(RegulatorySelections),
  /** The field that this one depends on: for states, that of their country. */
  dependOn: optionalText,
  /** The values of the other field with which this one is asked for. */
  criteria: optional(v.array(v.string())),
});
export type RegulatoryFieldType = v.InferOutput<typeof RegulatoryFieldType>;

/** Types of fields. One that can't be read only matters to forms that ask for its field. */
const fieldTypes = optionalMap(lenient(RegulatoryFieldType));

/** How the airline wants its questions asked. Entries that no form needs aren't read. */
export const RegulatoryDetailsConfig = v.object({
  sectionConfig: optional(v.object({ trhEnabledSections: texts })),
  /** The types of fields by their names. */
  fieldsType: fieldTypes,
  /** What differs in a section, by its name. */
  fieldsTypeOverrides: optionalMap(lenient(fieldTypes)),
});
export type RegulatoryDetailsConfig = v.InferOutput<typeof RegulatoryDetailsConfig>;

export const RegulatoryDetailsConfigResponse = v.object({ data: answerData(RegulatoryDetailsConfig) });
export type RegulatoryDetailsConfigResponse = v.InferOutput<typeof RegulatoryDetailsConfigResponse>;

/** What holds for a field in a section. What a section says of it adds to the rest or takes its place. */
export function effectiveFieldType(
  { fieldsType, fieldsTypeOverrides }: RegulatoryDetailsConfig,
  fieldName: string,
  sectionName: string,
): RegulatoryFieldType | undefined {
  const types = [fieldsType?.[fieldName], fieldsTypeOverrides?.[sectionName]?.[fieldName]].filter(isObject);
  const entries = types.flatMap(Object.entries).filter(([, value]) => value !== undefined);
  return entries.length ? Object.fromEntries(entries) : undefined;
}
