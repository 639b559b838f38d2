import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The text for a single voucher. The airline's own is about several. */
export default {
  en_GB: { voucher_one_result: "1 result" },
  fr_FR: { voucher_one_result: "1 résultat" },
} satisfies TranslationTables;
