import type { RegulatoryFormTexts } from "#/checkin/forms/regulatory_form_texts";
import { readCalendarDay } from "#/core/dates/calendar_days";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { isObject } from "#/core/records";
import type { FieldLists } from "./field_lists";
import { isThere, type SectionValues, valuesBelow } from "./section_values";
import type { ShownField } from "./shown_fields";

/** What the airline and the app know about choices, and the words for them. */
export interface FieldContext {
  readonly lists: FieldLists;
  readonly texts: RegulatoryFormTexts;
}

export interface FieldOption {
  readonly value: string;
  readonly label: string;
}

export type NamePart = "firstName" | "lastName";

/** What a field can hold. Nothing for fields that aren't filled from a list. */
export function optionsOf(
  { type, alternatives, values }: ShownField,
  { lists, texts }: FieldContext,
): readonly FieldOption[] | undefined {
  const { selections } = type;
  const labelled = (codes: readonly string[], list: string | undefined) =>
    codes.map((value) => ({ value, label: texts.valueLabel(list, value) }));
  if (alternatives) {
    const names = alternatives.flatMap(({ typeName }) => typeName || []);
    return labelled(names, DOCUMENT_TYPES);
  }
  switch (type.type) {
    case "country-dropdown":
      return lists
        .countries(selections)
        .map(({ alpha2Code = "", name = "" }) => ({ value: alpha2Code, label: name }));
    case "state-dropdown":
      return lists
        .states(selections, values[type.dependOn ?? ""])
        .map(({ code = "", name = "" }) => ({ value: code, label: name }));
    case "field-choices-dropdown":
      return labelled(lists.codes(selections, DOCUMENT_TYPES), selections?.list ?? DOCUMENT_TYPES);
    case "dropdown":
    case "radio":
    case "radio-button":
      return labelled(lists.codes(selections), selections?.list);
    default:
      return undefined;
  }
}

const DOCUMENT_TYPES = "DOCUMENT_TYPE_LIST";

/** Whether people type in a field, rather than choose. */
export const isTyped = ({ type, alternatives }: ShownField): boolean =>
  !alternatives && ["text", "textbox", "name-text"].includes(type.type ?? "");

/**
 * What a field counts as holding. A choice that its list doesn't have, such as a state of the country chosen before, is
 * none; neither is a date that can't be read. A locked field has what it has: nobody here can change it.
 */
export function contentOf(field: ShownField, context: FieldContext): unknown {
  const { name, type, alternatives, values, isLocked } = field;
  const value = alternatives ? valuesBelow(values, name)?.selectedChoiceTypeName : values[name];
  if (type.type === "date-picker" && !alternatives)
    return readCalendarDay(value) ?? (isLocked ? value : undefined);
  if (isLocked || !isThere(value)) return value;
  if (isTyped(field)) return withoutOuterSpaces(value);
  const options = optionsOf(field, context);
  return !options || options.some((option) => option.value === String(value)) ? value : undefined;
}

/**
 * Takes away the blanks around a value. Phone keyboards add one to the words that they complete. In a passport's number it
 * would be wrong.
 */
const withoutOuterSpaces = (value: unknown): unknown => {
  if (isObject(value))
    return Object.fromEntries(Object.entries(value).map(([part, text]) => [part, withoutOuterSpaces(text)]));
  return typeof value === "string" ? value.trim() : value;
};

/** What a field holds, as people read it; of what they type, each letter. */
export function textOf(field: ShownField, context: FieldContext, part: NamePart = "lastName"): string {
  const { type, alternatives, name, values } = field;
  if (isTyped(field))
    return plainText(type.type === "name-text" ? valuesBelow(values, name)?.[part] : values[name]);
  const content = contentOf(field, context);
  const text = plainText(content);
  if (!text) return "";
  if (type.type === "date-picker" && !alternatives) return formatParsedDateText(text, "dd/MM/yyyy") || text;
  if (type.type === "country-phone-dropdown" && !alternatives) return `+${text.replace("+", "")}`;
  return optionsOf(field, context)?.find(({ value }) => value === text)?.label ?? text;
}

const plainText = (value: unknown): string =>
  typeof value === "string" || typeof value === "number" ? String(value) : "";

/** The label of a field, without the star of one that has to be filled. */
export function labelOf(
  { section, name, within }: ShownField,
  { texts }: FieldContext,
  part?: NamePart,
): string {
  return within
    ? texts.choiceFieldLabel(section, within.fieldName, within.typeName, name, part)
    : texts.fieldLabel(section, name, part);
}

/** What is sent when a section is saved: what its fields in sight hold. Those of an alternative stand beside the others. */
export function flattenSectionValues(fields: readonly ShownField[], context: FieldContext): SectionValues {
  const body: SectionValues = {};
  for (const field of fields) {
    const content = contentOf(field, context);
    if (!isThere(content)) continue;
    if (!field.alternatives) body[field.name] = content;
    else if (!fields.some(({ within }) => within?.fieldName === field.name))
      // An alternative without fields of its own would be lost.
      body[field.name] = { selectedChoiceTypeName: content, [String(content)]: {} };
  }
  return body;
}
