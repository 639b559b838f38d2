import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The airline's own texts are about a shop or a wallet without any vouchers. */
export default {
  en_GB: { voucher_no_match: "Nothing matches your search" },
  fr_FR: { voucher_no_match: "Rien ne correspond à votre recherche" },
} satisfies TranslationTables;
