import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The airline has a text for the way there only. */
export default {
  en_GB: {
    zq_voucher_revamp_unselect_all: "Unselect all",
  },
  fr_FR: {
    zq_voucher_revamp_unselect_all: "Tout désélectionner",
  },
} satisfies TranslationTables;
