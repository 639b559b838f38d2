import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The airline tells of ways out and back only. */
export default {
  en_GB: { booking_confirmation_trip_to_several: "Trip to @destinations from @departureDate to @returnDate" },
  fr_FR: {
    booking_confirmation_trip_to_several: "Voyage vers @destinations du @departureDate au @returnDate",
  },
} satisfies TranslationTables;
