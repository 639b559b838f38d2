import type { TranslationTables } from "#/toolkit/built_in_translations";

/** No airline sends them. */
export default {
  en_GB: {
    payment_phone_full: "Your phone's storage is full",
    payment_phone_full_desc:
      "You can still pay. But if the app closes before you read that you've paid, it won't remember your payment: please check with your bank before you pay again. To avoid that, free up some storage first.",
    payment_phone_full_yes: "Continue",
  },
  fr_FR: {
    payment_phone_full: "La mémoire de votre téléphone est pleine",
    payment_phone_full_desc:
      "Vous pouvez quand même payer. Mais si l'application se ferme avant de vous confirmer le paiement, elle ne s'en souviendra pas\u00a0: vérifiez alors auprès de votre banque avant de payer à nouveau. Pour l'éviter, libérez d'abord un peu d'espace.",
    payment_phone_full_yes: "Continuer",
  },
} satisfies TranslationTables;
