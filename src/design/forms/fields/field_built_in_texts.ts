import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts of fields, which no airline sends. */
export default {
  en_GB: {
    form_field_empty: "This field cannot be empty",
    form_field_plain_letters: "Only letters from A to Z",
    form_field_letters: "Only letters",
    form_field_digits: "Only digits",
    form_field_plain_letters_digits: "Only letters from A to Z, and digits",
    form_field_full: "No more than @length characters",
  },
  fr_FR: {
    form_field_empty: "Ce champ ne peut pas être vide",
    form_field_plain_letters: "Seulement des lettres de A à Z",
    form_field_letters: "Seulement des lettres",
    form_field_digits: "Seulement des chiffres",
    form_field_plain_letters_digits: "Seulement des lettres de A à Z et des chiffres",
    form_field_full: "Pas plus de @length caractères",
  },
} satisfies TranslationTables;
