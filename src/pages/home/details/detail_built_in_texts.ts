import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The app's own texts about promotions and messages. No airline sends them. */
export default {
  en_GB: {
    home_nothing_to_read: "There is nothing to read here.",
  },
  fr_FR: {
    home_nothing_to_read: "Il n'y a rien à lire ici.",
  },
} satisfies TranslationTables;
