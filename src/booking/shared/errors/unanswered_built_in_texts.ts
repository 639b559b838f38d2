import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_unanswered: "The connection broke off before the answer was there. Please try again.",
  },
  fr_FR: {
    booking_unanswered: "La connexion s'est interrompue avant la réponse. Veuillez réessayer.",
  },
} satisfies TranslationTables;
