import type { RegulatoryFieldType } from "#/checkin/forms/records/regulatory_config";
import { allowFilter, type InputFilter } from "#/design/forms/fields/input_filters";

/**
 * What becomes of a text in a field that people type in, whoever has written it. Its length is another matter: of a number that is known,
 * no end may go without a word.
 */
export function typedFilters({ pattern }: RegulatoryFieldType): readonly InputFilter[] {
  const letters = takesOnlyCapitals(pattern) ? "A-Z0-9" : "a-zA-Z0-9";
  // Where blanks don't fit, they go as signs do: people write "(212) 555 0142".
  return takesBlanks(pattern) ? [signsToBlanks, allowFilter(`[${letters} ]`)] : [allowFilter(`[${letters}]`)];
}

/** Makes blanks of signs. With nothing in place of the sign, "12-14" would be another house. */
const signsToBlanks = (text: string): string => text.replace(/[^\p{L}\p{M}\p{N}]+/gu, " ").trimStart();

const takesBlanks = (pattern = " "): boolean => /[ .]|\\[sDW]|\[\^/.test(pattern);

/** Whether small letters would be wrong, as in a passport's number: "[A-Z\d]{9}" has only the "d" of a digit. */
export const takesOnlyCapitals = (pattern = ""): boolean =>
  /A-Z/.test(pattern) && !/[a-z.]|\[\^|\\[DSW]/.test(pattern.replace(/\\[ds]/g, ""));
