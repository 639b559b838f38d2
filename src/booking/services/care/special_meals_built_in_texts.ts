import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts about meals that no airline sends. */
export default {
  en_GB: {
    booking_meals_full:
      "All meals for this flight are ordered. To choose a special meal, remove ordered ones first.",
  },
  fr_FR: {
    booking_meals_full:
      "Tous les repas de ce vol sont commandés. Pour choisir un repas spécial, retirez d'abord des repas commandés.",
  },
} satisfies TranslationTables;
