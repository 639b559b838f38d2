import type { TranslationTables } from "#/toolkit/built_in_translations";

/** What the fields of a profile say besides what the airline sends. */
export default {
  en_GB: {
    personal_info_missing: "Missing: @fields",
    personal_info_national_id: "12 digits",
    personal_info_no_postcode: "This is needed: 00000 if you have none",
  },
  fr_FR: {
    personal_info_missing: "Il manque\u00a0: @fields",
    personal_info_national_id: "12 chiffres",
    personal_info_no_postcode: "Ce champ est obligatoire\u00a0: 00000 s'il n'y en a pas",
  },
} satisfies TranslationTables;
