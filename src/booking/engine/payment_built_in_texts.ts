import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts about payments. No airline sends them, and without a network people need them most. */
export default {
  en_GB: {
    booking_okay: "OK",
    booking_payment_unknown: "We don't know yet whether your payment went through",
    booking_payment_unknown_desc:
      "The airline hasn't answered. We keep asking, and show you your booking once it's confirmed. If you continue, we ask first, so you won't pay twice.",
    booking_payment_awaited: "Have you already approved a payment?",
    booking_payment_awaited_desc:
      "If you have, please wait a little: it may still go through, and you could pay twice. If you haven't, just continue.",
    booking_payment_awaited_desc_yes: "Continue",
    booking_payment_other_trip:
      "It was for another trip. You can book this one too, but if that payment goes through, you'll have paid for both.",
    booking_payment_other_trip_yes: "Book this trip too",
    booking_payment_same_trip:
      "It was for this trip. You can book it once more, but if that payment goes through, you'll have paid twice.",
    booking_payment_same_trip_yes: "Book once more",
    booking_payment_again:
      "You can open the payment page again, but if the first payment goes through too, you may pay twice.",
    booking_payment_again_yes: "Pay again",
    booking_payment_missing: "Your payment hasn't arrived",
    booking_payment_missing_desc:
      "The airline hasn't received any money for your booking. If you still want it, please pay again. We ask first, so you won't pay twice.",
    booking_payment_missing_other: "Your payment for the other trip hasn't arrived",
    booking_payment_found_other: "Your payment for the other trip went through",
    booking_payment_found: "Your payment went through",
    booking_payment_found_desc: "You'll find your booking under My trips.",
    booking_payment_held: "Your booking is on hold",
    booking_payment_held_desc:
      "You've paid the fee to hold it. Please pay the rest in time, or you'll lose your flights. You'll find your booking, and how long you have, under My trips.",
    booking_payment_held_until:
      "You've paid the fee to hold it. Please pay the rest by @date, or you'll lose your flights. You'll find your booking under My trips.",
    booking_payment_unclear:
      "We can't tell whether you've paid: the payment page closed too early. So far, the airline hasn't received any money. If you've approved a payment, please wait a little before you try again.",
    booking_payment_unticketed: "You've paid, but your tickets aren't there yet",
    booking_payment_unticketed_desc:
      "The airline hasn't issued them so far. We keep asking, and tell you once they're there. You'll find your booking under My trips.",
    booking_already_paid: "This booking has been paid",
    booking_already_paid_desc: "It can't be changed here any more. You'll find it under My trips.",
    booking_order_gone: "The airline doesn't hold your booking any more",
    booking_order_gone_desc:
      "It keeps a booking only for a while when nobody pays for it. To fly, please choose your flights again.",
    booking_order_gone_yes: "Choose flights",
    booking_payment_time_over: "The time to pay is over",
    booking_payment_time_over_desc:
      "So far, the airline hasn't received any money from you. To book, please choose your flights again.",
  },
  fr_FR: {
    booking_okay: "OK",
    booking_payment_unknown: "Nous ne savons pas encore si votre paiement a abouti",
    booking_payment_unknown_desc:
      "La compagnie n'a pas répondu. Nous continuons à l'interroger et vous montrerons votre réservation dès qu'elle sera confirmée. Si vous continuez, nous vérifions d'abord\u00a0: vous ne paierez pas deux fois.",
    booking_payment_awaited: "Avez-vous déjà approuvé un paiement\u00a0?",
    booking_payment_awaited_desc:
      "Si oui, patientez un peu\u00a0: il peut encore aboutir, et vous risqueriez de payer deux fois. Sinon, continuez simplement.",
    booking_payment_awaited_desc_yes: "Continuer",
    booking_payment_other_trip:
      "Il concernait un autre voyage. Vous pouvez aussi réserver celui-ci, mais si ce paiement aboutit, vous aurez payé les deux.",
    booking_payment_other_trip_yes: "Réserver aussi ce voyage",
    booking_payment_same_trip:
      "Il concernait ce voyage. Vous pouvez le réserver une nouvelle fois, mais si ce paiement aboutit, vous aurez payé deux fois.",
    booking_payment_same_trip_yes: "Réserver à nouveau",
    booking_payment_again:
      "Vous pouvez rouvrir la page de paiement, mais si le premier paiement aboutit aussi, vous risquez de payer deux fois.",
    booking_payment_again_yes: "Payer à nouveau",
    booking_payment_missing: "Votre paiement n'est pas arrivé",
    booking_payment_missing_desc:
      "La compagnie n'a pas reçu d'argent pour votre réservation. Si vous la souhaitez toujours, veuillez payer à nouveau. Nous vérifions d'abord\u00a0: vous ne paierez pas deux fois.",
    booking_payment_missing_other: "Votre paiement pour l'autre voyage n'est pas arrivé",
    booking_payment_found_other: "Votre paiement pour l'autre voyage a abouti",
    booking_payment_found: "Votre paiement a abouti",
    booking_payment_found_desc: "Vous trouverez votre réservation dans Mes voyages.",
    booking_payment_held: "Votre réservation est en attente",
    booking_payment_held_desc:
      "Vous avez payé les frais pour la conserver. Réglez le reste à temps, sinon vous perdrez vos vols. Vous trouverez votre réservation et le délai restant dans Mes voyages.",
    booking_payment_held_until:
      "Vous avez payé les frais pour la conserver. Réglez le reste avant le @date, sinon vous perdrez vos vols. Vous trouverez votre réservation dans Mes voyages.",
    booking_payment_unclear:
      "Nous ne savons pas si vous avez payé\u00a0: la page de paiement s'est fermée trop tôt. Pour l'instant, la compagnie n'a pas reçu d'argent. Si vous avez approuvé un paiement, patientez un peu avant de réessayer.",
    booking_payment_unticketed: "Vous avez payé, mais vos billets ne sont pas encore là",
    booking_payment_unticketed_desc:
      "La compagnie ne les a pas encore émis. Nous continuons à l'interroger et vous préviendrons. Vous trouverez votre réservation dans Mes voyages.",
    booking_already_paid: "Cette réservation est payée",
    booking_already_paid_desc: "Elle ne peut plus être modifiée ici. Vous la trouverez dans Mes voyages.",
    booking_order_gone: "La compagnie ne garde plus votre réservation",
    booking_order_gone_desc:
      "Sans paiement, elle ne garde une réservation que pour un temps. Pour partir, veuillez choisir à nouveau vos vols.",
    booking_order_gone_yes: "Choisir des vols",
    booking_payment_time_over: "Le délai de paiement est écoulé",
    booking_payment_time_over_desc:
      "Pour l'instant, la compagnie n'a pas reçu d'argent de votre part. Pour réserver, veuillez choisir à nouveau vos vols.",
  },
} satisfies TranslationTables;
