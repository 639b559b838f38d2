import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { characters } from "./characters";
import texts from "./field_built_in_texts";

addBuiltInTexts(texts);

export interface FieldRules {
  /** The name of the field, and the first words of the message about a text that is too short. */
  hint?: string;
  /** The words that follow the hint in that message: "must have two letters". Without them, people read that the field is empty. */
  errorSuffix?: string;
  /** How many letters there have to be: 1, if not given. With 0, people can leave the field out. */
  minLength?: number;
  /** Finds what is wrong with a text, in place of the rule about the length. */
  validator?: (text: string) => string | undefined;
  /** Whether the form may go on although errors are shown. */
  deferValidation?: boolean;
  /** An error that is shown with `deferValidation`, in place of the field's own rules. */
  externalError?: string;
}

/** What is wrong with a text, if anything. */
export function findFieldError(text: string, rules: FieldRules): string | undefined {
  const { hint = "", errorSuffix, minLength = 1, validator, deferValidation, externalError } = rules;
  if (deferValidation && externalError) return externalError;
  if (deferValidation && !text) return translate("form_field_empty");
  if (!deferValidation && validator) return validator(text) || undefined;
  if (characters(text).length >= minLength) return undefined;
  return errorSuffix ? `${hint} ${errorSuffix}`.trim() : translate("form_field_empty");
}
