import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_extra_services_lounge_missing: "We couldn't load what lounges there are.",
  },
  fr_FR: {
    check_in_extra_services_lounge_missing: "Nous n'avons pas pu charger l'offre de salons.",
  },
} satisfies TranslationTables;
