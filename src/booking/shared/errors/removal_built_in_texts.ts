import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_removed_not_replaced:
      "Your earlier choice has been removed, but the new one isn't confirmed yet. Try again, or choose something else.",
  },
  fr_FR: {
    booking_removed_not_replaced:
      "Votre choix précédent a été retiré, mais le nouveau n'est pas encore confirmé. Réessayez ou choisissez autre chose.",
  },
} satisfies TranslationTables;
