import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The app's own texts about shortcuts. No airline sends them. */
export default {
  en_GB: {
    quick_menu_not_saved:
      "Your shortcuts couldn't be saved. Please free some space on your phone and try again.",
  },
  fr_FR: {
    quick_menu_not_saved:
      "Vos raccourcis n'ont pas pu être enregistrés. Libérez de l'espace sur votre téléphone et réessayez.",
  },
} satisfies TranslationTables;
