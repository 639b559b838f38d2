import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_calendar_matrix_failed:
      "The prices of other days can't be shown. Search for the flights of your dates, or try again.",
  },
  fr_FR: {
    booking_calendar_matrix_failed:
      "Les prix des autres jours ne peuvent pas être affichés. Recherchez les vols de vos dates, ou réessayez.",
  },
} satisfies TranslationTables;
