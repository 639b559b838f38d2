import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_journey_err_passes_follow:
      "If you have just checked in, that holds: your boarding passes come to this phone by themselves.",
    check_in_journey_msg_other_reason:
      "There is something to settle for this journey. Please come to our check-in desk at the airport.",
  },
  fr_FR: {
    check_in_journey_err_passes_follow:
      "Si vous venez de vous enregistrer, cela reste valable\u00a0: vos cartes d'embarquement arriveront d'elles-mêmes sur ce téléphone.",
    check_in_journey_msg_other_reason:
      "Il reste un point à régler pour ce voyage. Présentez-vous à notre comptoir d'enregistrement à l'aéroport.",
  },
} satisfies TranslationTables;
