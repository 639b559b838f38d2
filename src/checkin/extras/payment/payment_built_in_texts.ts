import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_payment_unknown: "We can't tell yet whether you've paid",
    check_in_payment_unknown_des:
      "Tap \"Continue to payment\" again: we'll check first, so you won't pay twice.",
    check_in_payment_missing: "We haven't received your payment so far",
    check_in_payment_missing_des:
      "If you've approved it, it can still go through, and we'll tell you. If not, you can pay again.",
    check_in_payment_awaited: "Have you approved your last payment?",
    check_in_payment_awaited_des:
      "Then it can still go through: please wait a little, or you could pay twice. If not, you can pay again.",
    check_in_payment_again: "Pay again",
    check_in_payment_arrived: "Your payment at check-in went through",
    check_in_payment_arrived_des: "The extras you chose are paid.",
    check_in_payment_refused: "Your payment at check-in didn't go through",
    check_in_payment_refused_des:
      "The extras you chose aren't paid yet. You can still pay for them at check-in.",
    check_in_payment_arrived_too: "Another payment at check-in went through, too",
    check_in_payment_arrived_too_des:
      "If you have paid twice for the same, please contact us to get the money back.",
  },
  fr_FR: {
    check_in_payment_unknown: "Nous ne savons pas encore si vous avez payé",
    check_in_payment_unknown_des:
      "Appuyez de nouveau sur le bouton\u00a0: nous vérifierons d'abord, vous ne paierez pas deux fois.",
    check_in_payment_missing: "Nous n'avons pas encore reçu votre paiement",
    check_in_payment_missing_des:
      "Si vous l'avez approuvé, il peut encore aboutir, et nous vous le dirons. Sinon, vous pouvez payer à nouveau.",
    check_in_payment_awaited: "Avez-vous approuvé votre dernier paiement\u00a0?",
    check_in_payment_awaited_des:
      "Dans ce cas, il peut encore aboutir\u00a0: patientez un peu, vous risqueriez de payer deux fois. Sinon, vous pouvez payer à nouveau.",
    check_in_payment_again: "Payer à nouveau",
    check_in_payment_arrived: "Votre paiement à l'enregistrement a abouti",
    check_in_payment_arrived_des: "Les options choisies sont payées.",
    check_in_payment_refused: "Votre paiement à l'enregistrement n'a pas abouti",
    check_in_payment_refused_des:
      "Les options choisies ne sont pas encore payées. Vous pouvez toujours les payer à l'enregistrement.",
    check_in_payment_arrived_too: "Un autre paiement à l'enregistrement a abouti, lui aussi",
    check_in_payment_arrived_too_des:
      "Si vous avez payé deux fois la même chose, contactez-nous pour obtenir un remboursement.",
  },
} satisfies TranslationTables;
