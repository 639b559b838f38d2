import type { TranslationTables } from "#/toolkit/built_in_translations";

/** For a search that finds a single voucher. The airline's text is about several. */
export default {
  en_GB: { voucher_one_result: "1 result" },
  fr_FR: { voucher_one_result: "1 résultat" },
} satisfies TranslationTables;
