import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The airline speaks of ways out and back only. */
export default {
  en_GB: {
    booking_cart_button_select_flight: "Select flight @route",
    booking_select_flight_to_complete: "Select your flight @route to complete your trip.",
  },
  fr_FR: {
    booking_cart_button_select_flight: "Choisir le vol @route",
    booking_select_flight_to_complete: "Choisissez votre vol @route pour compléter votre voyage.",
  },
} satisfies TranslationTables;
