import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    voucher_gift_gone: "This voucher has been claimed already. You'll find it in your vouchers.",
  },
  fr_FR: {
    voucher_gift_gone: "Ce bon a déjà été récupéré. Vous le trouverez dans vos bons.",
  },
} satisfies TranslationTables;
