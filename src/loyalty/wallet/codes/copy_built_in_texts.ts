import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    voucher_code_copied: "Copied: {text}",
  },
  fr_FR: {
    voucher_code_copied: "Copié\u00a0: {text}",
  },
} satisfies TranslationTables;
