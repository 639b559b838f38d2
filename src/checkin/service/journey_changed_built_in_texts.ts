import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_journey_changed_journey_gone:
      "Your booking has changed, and this journey isn't in it any more. Here you see what you have booked now.",
    check_in_journey_changed_check_in_cancelled:
      "Nobody is checked in for this journey any more. The check-in has been cancelled.",
  },
  fr_FR: {
    check_in_journey_changed_journey_gone:
      "Votre réservation a changé et ce trajet n'en fait plus partie. Voici ce que vous avez réservé maintenant.",
    check_in_journey_changed_check_in_cancelled:
      "Plus personne n'est enregistré pour ce trajet. L'enregistrement a été annulé.",
  },
} satisfies TranslationTables;
