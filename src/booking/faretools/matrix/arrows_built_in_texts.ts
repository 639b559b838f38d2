import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_calendar_matrix_earlier_departures: "Earlier departures",
    booking_calendar_matrix_later_departures: "Later departures",
    booking_calendar_matrix_earlier_returns: "Earlier returns",
    booking_calendar_matrix_later_returns: "Later returns",
  },
  fr_FR: {
    booking_calendar_matrix_earlier_departures: "Départs plus tôt",
    booking_calendar_matrix_later_departures: "Départs plus tard",
    booking_calendar_matrix_earlier_returns: "Retours plus tôt",
    booking_calendar_matrix_later_returns: "Retours plus tard",
  },
} satisfies TranslationTables;
