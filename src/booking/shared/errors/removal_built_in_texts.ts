import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_removed_not_replaced:
      "Your earlier choice has been removed, but the new one isn't confirmed yet. Try again, or choose something else.",
    booking_extras_failed: "We couldn't confirm this",
    booking_extras_failed_desc: "Try again, or choose something else.",
    booking_extras_unchanged: "Your booking is as it was before.",
    booking_extras_lost: "No longer in your booking: @extras. Choose again if you need it.",
    booking_extras_unknown: "We don't know yet whether your booking has changed.",
  },
  fr_FR: {
    booking_removed_not_replaced:
      "Votre choix précédent a été retiré, mais le nouveau n'est pas encore confirmé. Réessayez ou choisissez autre chose.",
    booking_extras_failed: "Nous n'avons pas pu le confirmer",
    booking_extras_failed_desc: "Réessayez ou choisissez autre chose.",
    booking_extras_unchanged: "Votre réservation est restée comme avant.",
    booking_extras_lost:
      "Ne fait plus partie de votre réservation\u00a0: @extras. Choisissez à nouveau si besoin.",
    booking_extras_unknown: "Nous ne savons pas encore si votre réservation a été modifiée.",
  },
} satisfies TranslationTables;
