import type { TranslationTables } from "#/toolkit/built_in_translations";

/** A text that no airline sends. */
export default {
  en_GB: {
    boarding_pass_email_partly_sent:
      "Some passengers' documents couldn't be sent. The boarding passes are in this app, too.",
  },
  fr_FR: {
    boarding_pass_email_partly_sent:
      "Les documents de certains passagers n'ont pas pu être envoyés. Les cartes d'embarquement sont aussi dans cette application.",
  },
} satisfies TranslationTables;
