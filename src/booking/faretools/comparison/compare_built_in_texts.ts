import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    compare_fare_hint: "Choose a fare",
    compare_fare_first: "First fare",
    compare_fare_second: "Second fare",
  },
  fr_FR: {
    compare_fare_hint: "Choisir un tarif",
    compare_fare_first: "Premier tarif",
    compare_fare_second: "Deuxième tarif",
  },
} satisfies TranslationTables;
