import { translate } from "#/toolkit/translations";
import { contentOf, type FieldContext, isTyped, labelOf, type NamePart, textOf } from "./field_contents";
import type { ShownField } from "./shown_fields";

/** What is wrong with a field, if anything. Each field in sight has to be filled, unless nobody here can change it. */
export function findFieldError(
  field: ShownField,
  context: FieldContext,
  part?: NamePart,
): string | undefined {
  if (field.isLocked) return undefined;
  const { type } = field;
  const kind = field.alternatives ? undefined : type.type;
  const text = textOf(field, context, part).trim();
  const label = labelOf(field, context, part);
  if (!text) return translate("check_in_pax_info_validation_field_required", { field: label });
  if (!kind || kind === "country-phone-dropdown") return undefined;
  const isRadio = kind === "radio" || kind === "radio-button";
  const judged = isRadio ? String(contentOf(field, context)) : text;
  if (type.pattern && !(compilePattern(type.pattern)?.test(judged) ?? true))
    return translate("check_in_pax_info_validation_field_invalid", { field: label.toLowerCase() });
  if (kind === "date-picker") return findDateError(field, String(contentOf(field, context)));
  return isTyped(field) ? findLengthError(text.length, type) : undefined;
}

const findDateError = ({ type: { minDate = "", maxDate } }: ShownField, day: string): string | undefined =>
  day < minDate || (maxDate && day > maxDate)
    ? translate("check_in_pax_info_validation_invalid_date")
    : undefined;

function findLengthError(
  length: number,
  { minLength: min = 0, maxLength: max = 0 }: ShownField["type"],
): string | undefined {
  if (length >= min && (!max || length <= max)) return undefined;
  const message = (rule: string, values: Record<string, number>) =>
    translate(`check_in_pax_info_validation_input_length_${rule}`, values);
  if (!min) return message("max", { max });
  if (!max) return message("min", { min });
  return min === max ? message("fixed", { length: min }) : message("range", { min, max });
}

/** A pattern for the whole of a text. One that is no regular expression is none. */
export function compilePattern(pattern: string): RegExp | undefined {
  try {
    return new RegExp(`^(?:${pattern})$`);
  } catch {
    return undefined;
  }
}
