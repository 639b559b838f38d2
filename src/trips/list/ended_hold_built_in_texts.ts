import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    my_trips_hold_ended: "The time to pay for this booking is over. We no longer hold its flights.",
  },
  fr_FR: {
    my_trips_hold_ended: "Le délai pour payer cette réservation est dépassé. Nous ne gardons plus ses vols.",
  },
} satisfies TranslationTables;
