import type { TranslationTables } from "#/toolkit/built_in_translations";

/** What a total counts. No airline sends them. */
export default {
  en_GB: {
    booking_total_this_flight: "Total price, this flight",
    booking_total_all_flights: "Total price, all flights",
  },
  fr_FR: {
    booking_total_this_flight: "Prix total, ce vol",
    booking_total_all_flights: "Prix total, tous les vols",
  },
} satisfies TranslationTables;
