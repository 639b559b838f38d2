import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_journey_err_passes_follow:
      "If you have just checked in, that holds: your boarding passes come to this phone by themselves.",
  },
  fr_FR: {
    check_in_journey_err_passes_follow:
      "Si vous venez de vous enregistrer, cela reste valable\u00a0: vos cartes d'embarquement arriveront d'elles-mêmes sur ce téléphone.",
  },
} satisfies TranslationTables;
