import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts around an error's details, which no airline sends. */
export default {
  en_GB: {
    error_details_copy: "Copy the details of this error",
    error_details_not_copied: "The details couldn't be copied. Try again.",
  },
  fr_FR: {
    error_details_copy: "Copier les détails de cette erreur",
    error_details_not_copied: "Les détails n'ont pas pu être copiés. Réessayez.",
  },
} satisfies TranslationTables;
