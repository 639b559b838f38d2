import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts about some of the extras or passengers. The airline speaks of all of them. */
export default {
  en_GB: {
    booking_extras_without_insurance: "Other extras",
    booking_bundle_seat_missing: "Choose a seat for @passengers to continue.",
  },
  fr_FR: {
    booking_extras_without_insurance: "Autres options",
    booking_bundle_seat_missing: "Choisissez un siège pour @passengers pour continuer.",
  },
} satisfies TranslationTables;
