import { allowFilter, type InputFilter } from "#/design/forms/fields/input_filters";
import { translate } from "#/toolkit/translations";

// The rules that the forms of passengers and contacts have in common. A message is what a field shows; without one it is in
// order.

export const missing = (value: unknown): string | undefined =>
  value ? undefined : translate("booking_pax_info_form_required");

/** The message about a text that is too long. `label` is the key of the field's label. */
export const tooLong = (text: string, label: string, length: number): string | undefined =>
  text.length > length
    ? translate("booking_pax_info_form_exceed_max_limit", { field: translate(label), length })
    : undefined;

const plainLetters = allowFilter("[a-zA-Z]");

/**
 * Names as they stand on tickets: letters from A to Z, with single blanks between them. A blank takes the place of any other sign,
 * since "DArcy" is somebody else than "D'Arcy". Names in other letters stay, and so do long ones: people read below them why they
 * don't do.
 */
export const nameFilters: readonly InputFilter[] = [
  (text) => text.replace(/\p{N}+/gu, ""),
  (text) => text.replace(/(?:\p{Lm}|[^\p{L}\p{M}])+/gu, " ").trimStart(),
  (text) =>
    text.replace(/[\p{L}\p{M}]+/gu, (word) => {
      const plain = plainLetters(word);
      return plain.length < (word.match(/\p{L}/gu)?.length ?? 0) ? word : plain;
    }),
];

/** A known person's name as a ticket has it: "Clemence" for "Clémence". */
export const nameOnTicket = (name = ""): string =>
  nameFilters.reduce((text, filter) => filter(text), name).trimEnd() || name;

/** What searches for countries, dialling codes and programmes may hold: letters, digits, white space and hyphens, as in "Guinea-Bissau". */
export const SEARCH_PATTERN = "[\\p{L}\\p{M}\\p{N}\\p{Pd}\\s]";
