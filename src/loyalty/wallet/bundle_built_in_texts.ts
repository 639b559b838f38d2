import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The text for choosing none of the copies. The airline has one for choosing all of them only. */
export default {
  en_GB: {
    zq_voucher_revamp_unselect_all: "Unselect all",
  },
  fr_FR: {
    zq_voucher_revamp_unselect_all: "Tout désélectionner",
  },
} satisfies TranslationTables;
