import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts of fields, which no airline sends. */
export default {
  en_GB: {
    form_field_empty: "This field cannot be empty",
  },
  fr_FR: {
    form_field_empty: "Ce champ ne peut pas être vide",
  },
} satisfies TranslationTables;
