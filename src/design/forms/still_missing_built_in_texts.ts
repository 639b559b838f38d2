import type { TranslationTables } from "#/toolkit/built_in_translations";

/** What forms say by themselves, and cards with a form in them: no airline sends that. */
export default {
  en_GB: {
    form_still_missing: "Still missing: @field",
    form_still_wrong: "Please check: @field",
    form_not_saved: "Not saved yet",
  },
  fr_FR: {
    form_still_missing: "Il manque encore\u00a0: @field",
    form_still_wrong: "À vérifier\u00a0: @field",
    form_not_saved: "Pas encore enregistré",
  },
} satisfies TranslationTables;
