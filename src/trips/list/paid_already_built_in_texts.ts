import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The question before people pay for the same flights twice. No airline sends it. */
export default {
  en_GB: {
    my_trip_paid_already: "You've already paid for these flights",
    my_trip_paid_already_desc:
      "Your booking @reference is for the same flights and as many people. If you pay for this one too, you'll have paid twice.",
    my_trip_paid_already_pay: "Pay anyway",
    my_trip_paid_already_leave: "Don't pay",
  },
  fr_FR: {
    my_trip_paid_already: "Vous avez déjà payé ces vols",
    my_trip_paid_already_desc:
      "Votre réservation @reference comprend les mêmes vols pour autant de personnes. Si vous payez aussi celle-ci, vous aurez payé deux fois.",
    my_trip_paid_already_pay: "Payer quand même",
    my_trip_paid_already_leave: "Ne pas payer",
  },
} satisfies TranslationTables;
