import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    link_about_nothing: "This link doesn't say what to show. Please look for it in the app.",
  },
  fr_FR: {
    link_about_nothing: "Ce lien ne dit pas quoi afficher. Veuillez le chercher dans l'application.",
  },
} satisfies TranslationTables;
