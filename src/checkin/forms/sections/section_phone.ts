import { contentOf, type FieldContext, isTyped, textOf } from "#/checkin/forms/rules/field_contents";
import type { ShownField } from "#/checkin/forms/rules/shown_fields";
import type { PhoneValues } from "#/travel/contacts/dialled_number";
import { DiallingCodes } from "#/travel/contacts/dialling_codes";

/** A phone number in a section. The airline asks for it in two fields, that of the dialling code first. */
export interface SectionPhone {
  readonly codeField: ShownField;
  readonly numberField: ShownField;
  readonly diallingCodes: DiallingCodes;
  readonly values: PhoneValues;
}

export const diallingCodesOf = (
  { type }: ShownField,
  { lists }: FieldContext,
  countries: readonly string[],
): DiallingCodes => new DiallingCodes(lists.countries(type.selections), countries);

/** The phone numbers that people can type in these fields. */
export const phonesAmong = (
  fields: readonly ShownField[],
  context: FieldContext,
  countries: readonly string[],
): readonly SectionPhone[] =>
  fields.flatMap((numberField, place) => {
    const codeField = fields[place - 1];
    if (!codeField || codeField.isLocked || codeField.alternatives || codeField.values !== numberField.values)
      return [];
    if (codeField.type.type !== "country-phone-dropdown" || !isTyped(numberField) || numberField.isLocked)
      return [];
    const diallingCodes = diallingCodesOf(codeField, context, countries);
    const code = contentOf(codeField, context);
    const country = code ? diallingCodes.countryOf(String(code)) : undefined;
    return [
      { codeField, numberField, diallingCodes, values: { country, number: textOf(numberField, context) } },
    ];
  });
