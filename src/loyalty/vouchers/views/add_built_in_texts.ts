import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    zq_voucher_revamp_add_label: "Add @name",
  },
  fr_FR: {
    zq_voucher_revamp_add_label: "Ajouter @name",
  },
} satisfies TranslationTables;
