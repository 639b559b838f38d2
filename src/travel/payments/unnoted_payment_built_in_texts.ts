import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts for a phone that can't note a payment. No airline sends them. */
export default {
  en_GB: {
    payment_unnoted: "Your phone can't remember this payment",
    payment_unnoted_desc:
      "You can still pay. But if the app closes before you read that you've paid, it won't remember your payment: please check with your bank before you pay again. If your phone's storage is full, free up some first.",
    payment_unnoted_yes: "Continue",
  },
  fr_FR: {
    payment_unnoted: "Votre téléphone ne peut pas mémoriser ce paiement",
    payment_unnoted_desc:
      "Vous pouvez quand même payer. Mais si l'application se ferme avant de vous confirmer le paiement, elle ne s'en souviendra pas\u00a0: vérifiez alors auprès de votre banque avant de payer à nouveau. Si la mémoire de votre téléphone est pleine, libérez d'abord de l'espace.",
    payment_unnoted_yes: "Continuer",
  },
} satisfies TranslationTables;
