import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_confirmation_unsure_title: "We don't know whether you're still checked in",
    check_in_confirmation_unsure_desc:
      "The connection broke off before the airline could confirm that the check-in was cancelled. Refresh to see how it ended.",
  },
  fr_FR: {
    check_in_confirmation_unsure_title: "Nous ne savons pas si votre enregistrement est toujours valable",
    check_in_confirmation_unsure_desc:
      "La connexion s'est interrompue avant que la compagnie ait pu confirmer l'annulation de l'enregistrement. Actualisez pour savoir ce qu'il en est.",
  },
} satisfies TranslationTables;
