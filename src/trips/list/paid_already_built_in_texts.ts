import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The question before people pay for the same flights twice. No airline sends it. */
export default {
  en_GB: {
    my_trip_paid_already: "You've already paid for these flights",
    my_trip_paid_already_desc:
      "Your booking @reference is for the same flights and as many people. Unless this one is for somebody else, you'd pay twice.",
    my_trip_paid_already_pay: "Pay anyway",
    my_trip_paid_already_leave: "Don't pay",
  },
  fr_FR: {
    my_trip_paid_already: "Vous avez déjà payé ces vols",
    my_trip_paid_already_desc:
      "Votre réservation @reference comprend les mêmes vols pour autant de personnes. À moins que celle-ci ne soit pour quelqu'un d'autre, vous paieriez deux fois.",
    my_trip_paid_already_pay: "Payer quand même",
    my_trip_paid_already_leave: "Ne pas payer",
  },
} satisfies TranslationTables;
