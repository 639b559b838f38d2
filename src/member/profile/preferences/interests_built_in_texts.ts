import type { TranslationTables } from "#/toolkit/built_in_translations";

/** What members read who have let go of all their interests. */
export default {
  en_GB: { account_interest_needed: "Please keep at least one." },
  fr_FR: { account_interest_needed: "Gardez-en au moins un." },
} satisfies TranslationTables;
