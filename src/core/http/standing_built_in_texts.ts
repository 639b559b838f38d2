import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The app's own texts about changes of which nobody knows how they ended. No airline sends them. */
export default {
  en_GB: {
    outcome_unknown: "We don't know whether this worked",
    outcome_unknown_desc:
      "The connection broke off before the answer was there. Please look how things stand before you try again.",
  },
  fr_FR: {
    outcome_unknown: "Nous ne savons pas si cela a fonctionné",
    outcome_unknown_desc:
      "La connexion s'est interrompue avant la réponse. Vérifiez où en sont les choses avant de réessayer.",
  },
} satisfies TranslationTables;
