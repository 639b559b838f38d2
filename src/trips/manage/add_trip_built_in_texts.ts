import type { TranslationTables } from "#/toolkit/built_in_translations";

/** A text that no airline sends. */
export default {
  en_GB: { my_trips_add_short_name: "Enter it as on your ticket, with at least two letters" },
  fr_FR: { my_trips_add_short_name: "Saisissez-le comme sur votre billet, avec au moins deux lettres" },
} satisfies TranslationTables;
