import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_pax_info_new_order_title: "Choose your extras again?",
    booking_pax_info_new_order_desc:
      "If you go on from here, your order is made anew. Seats, meals and other extras aren't taken over, so you'd have to choose them again.",
  },
  fr_FR: {
    booking_pax_info_new_order_title: "Choisir à nouveau vos options\u00a0?",
    booking_pax_info_new_order_desc:
      "Si vous continuez à partir d'ici, votre commande est refaite. Les sièges, repas et autres options ne sont pas repris\u00a0: vous devrez les choisir à nouveau.",
  },
} satisfies TranslationTables;
