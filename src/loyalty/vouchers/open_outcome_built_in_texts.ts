import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    voucher_outcome_open_title: "We don't know how it ended",
    voucher_outcome_open_desc:
      "The connection broke off before the answer was there. It may have worked: please look at your vouchers before you try again.",
    voucher_outcome_open_wallet: "My vouchers",
    voucher_used_before_title: "This has been used already",
    voucher_used_before_desc:
      'Perhaps on another phone. You find its code under "Past", among your vouchers.',
    voucher_order_arrived_title: "Your last order has come through",
    voucher_order_arrived_desc: "You find it among your vouchers. Confirm again to order once more.",
  },
  fr_FR: {
    voucher_outcome_open_title: "Nous ne savons pas si cela a abouti",
    voucher_outcome_open_desc:
      "La connexion s'est interrompue avant la réponse. L'opération a peut-être réussi\u00a0: consultez vos bons avant de réessayer.",
    voucher_outcome_open_wallet: "Mes bons",
    voucher_used_before_title: "Ce bon a déjà été utilisé",
    voucher_used_before_desc:
      "Peut-être sur un autre téléphone. Vous trouverez son code parmi vos bons, sous «\u00a0Passés\u00a0».",
    voucher_order_arrived_title: "Votre dernière commande a abouti",
    voucher_order_arrived_desc:
      "Elle se trouve parmi vos bons. Confirmez encore pour commander une fois de plus.",
  },
} satisfies TranslationTables;
