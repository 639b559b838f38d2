import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { characters } from "./characters";
import texts from "./field_built_in_texts";

addBuiltInTexts(texts);

export interface FieldRules {
  /** Also the first words of the message about a text that is too short. */
  hint?: string;
  /** What those words go on with: "must have two letters". */
  errorSuffix?: string;
  minLength?: number;
  /** In place of the rule about the length. */
  validator?: (text: string) => string | undefined;
  /** Errors are shown, but the form may go on. */
  deferValidation?: boolean;
  /** With `deferValidation`, shown in place of the own rules. */
  externalError?: string;
}

/** What is wrong with a text, if anything. */
export function findFieldError(text: string, rules: FieldRules): string | undefined {
  const { hint = "", errorSuffix = "", minLength = 1, validator, deferValidation, externalError } = rules;
  if (deferValidation && externalError) return externalError;
  if (deferValidation && !text) return translate("form_field_empty");
  if (!deferValidation && validator) return validator(text) || undefined;
  return characters(text).length < minLength ? `${hint} ${errorSuffix}`.trim() : undefined;
}
