import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_cancel_passes_left:
      "The boarding passes couldn't be removed from this phone. Please don't use them any more: they are no longer valid.",
  },
  fr_FR: {
    check_in_cancel_passes_left:
      "Les cartes d'embarquement n'ont pas pu être supprimées de ce téléphone. Ne les utilisez plus\u00a0: elles ne sont plus valables.",
  },
} satisfies TranslationTables;
