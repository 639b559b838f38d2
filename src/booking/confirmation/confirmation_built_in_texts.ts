import type { TranslationTables } from "#/toolkit/built_in_translations";

/**
 * The texts about a payment that isn't confirmed, since people have paid by then, whatever the airline says or leaves out, about
 * the fee for a hold, and about trips to several cities: the airline tells of ways out and back only.
 */
export default {
  en_GB: {
    booking_confirmation_any_email: "your e-mail address",
    booking_confirmation_any_payment_type: "your payment method",
    booking_confirmation_without_hold_fee: "Without the @fee that you paid to hold your booking",
    booking_confirmation_trip_to_several: "Trip to @destinations from @departureDate to @returnDate",
    booking_hold_over: "The time to pay the rest is over",
    booking_hold_over_desc:
      "Unless you've paid it elsewhere, the airline doesn't hold your flights any more. To fly, please book them again.",
    booking_not_confirmed_paid_desc:
      "We have your payment. Confirming your booking takes longer than usual. Try again in a moment: you won't pay twice.",
    booking_not_confirmed_connection_desc:
      "We have your payment, but lost the connection before your booking was confirmed. Try again once you're online: you won't pay twice.",
  },
  fr_FR: {
    booking_confirmation_any_email: "votre adresse e-mail",
    booking_confirmation_any_payment_type: "votre moyen de paiement",
    booking_confirmation_without_hold_fee: "Hors frais déjà payés pour garder votre réservation\u00a0: @fee",
    booking_confirmation_trip_to_several: "Voyage vers @destinations du @departureDate au @returnDate",
    booking_hold_over: "Le délai pour payer le reste est écoulé",
    booking_hold_over_desc:
      "Si vous ne l'avez pas payé ailleurs, la compagnie ne garde plus vos vols. Pour partir, veuillez les réserver à nouveau.",
    booking_not_confirmed_paid_desc:
      "Nous avons reçu votre paiement. La confirmation de votre réservation prend plus de temps que d'habitude. Réessayez dans un instant\u00a0: vous ne paierez pas deux fois.",
    booking_not_confirmed_connection_desc:
      "Nous avons reçu votre paiement, mais la connexion a été coupée avant la confirmation de votre réservation. Réessayez une fois en ligne\u00a0: vous ne paierez pas deux fois.",
  },
} satisfies TranslationTables;
