import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    flight_details_empty: "There are no flights to show.",
  },
  fr_FR: {
    flight_details_empty: "Il n'y a aucun vol à afficher.",
  },
} satisfies TranslationTables;
