import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that say what a total counts, and that it has changed. No airline sends them. */
export default {
  en_GB: {
    booking_total_this_flight: "Total price, this flight",
    booking_total_all_flights: "Total price, all flights",
    booking_total_higher: "Your booking costs more than before",
    booking_total_higher_desc:
      "It's @total now, and was @before. If you don't know why, look at your extras before you pay.",
    booking_total_higher_fare:
      "It's @total now, and was @before. The price of your flights has gone up since.",
    booking_total_higher_yes: "Continue",
  },
  fr_FR: {
    booking_total_this_flight: "Prix total, ce vol",
    booking_total_all_flights: "Prix total, tous les vols",
    booking_total_higher: "Votre réservation coûte plus cher qu'avant",
    booking_total_higher_desc:
      "Elle est à @total au lieu de @before. Si vous ne savez pas pourquoi, vérifiez vos options avant de payer.",
    booking_total_higher_fare:
      "Elle est à @total au lieu de @before. Le prix de vos vols a augmenté entre-temps.",
    booking_total_higher_yes: "Continuer",
  },
} satisfies TranslationTables;
