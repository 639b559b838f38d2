import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    point_services_paid_unconfirmed: "Your payment has arrived. The points will follow.",
    point_services_payment_unknown:
      "We don't know whether your payment has arrived. Please look at your orders before you pay again.",
    point_services_payment_awaited:
      "Have you approved your last payment? Then it can still arrive: please wait a little, or you could pay twice. If not, you can pay again.",
    point_services_pay_again: "Pay again",
    point_services_amounts_around: "Choose {below} or {above} points.",
    point_services_amount_nearest: "Choose {amount} points.",
    point_services_order_complete: "Your order is complete.",
    point_services_payment_arrived:
      "Your payment for points has arrived after all. You find it among your orders.",
    point_services_payment_missing_header: "We haven't received a payment so far",
    point_services_payment_missing_desc:
      "If you have approved it, it can still arrive, and we'll tell you. If not, you can pay again: what you have entered is still there.",
    point_services_earlier_payment:
      "Your last payment has arrived after all: you find it among your orders. What you have entered now isn't paid yet.",
  },
  fr_FR: {
    point_services_paid_unconfirmed: "Votre paiement est arrivé. Les points suivront.",
    point_services_payment_unknown:
      "Nous ne savons pas si votre paiement est arrivé. Consultez vos commandes avant de payer à nouveau.",
    point_services_payment_awaited:
      "Avez-vous approuvé votre dernier paiement\u00a0? Dans ce cas, il peut encore arriver\u00a0: patientez un peu, vous risqueriez de payer deux fois. Sinon, vous pouvez payer à nouveau.",
    point_services_pay_again: "Payer à nouveau",
    point_services_amounts_around: "Choisissez {below} ou {above} points.",
    point_services_amount_nearest: "Choisissez {amount} points.",
    point_services_order_complete: "Votre commande est terminée.",
    point_services_payment_arrived:
      "Votre paiement pour des points est finalement arrivé. Vous le trouverez parmi vos commandes.",
    point_services_payment_missing_header: "Nous n'avons pas encore reçu de paiement",
    point_services_payment_missing_desc:
      "Si vous l'avez approuvé, il peut encore arriver, et nous vous le dirons. Sinon, vous pouvez payer à nouveau\u00a0: vos données sont toujours là.",
    point_services_earlier_payment:
      "Votre dernier paiement est bien arrivé\u00a0: il figure parmi vos commandes. Ce que vous venez de saisir n'est pas encore payé.",
  },
} satisfies TranslationTables;
