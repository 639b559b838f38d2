import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Airlines only say which airports can be paid for with points. */
export default {
  en_GB: {
    book_flight_not_for_points:
      "Only our partners fly to {place}, so points can't pay for it. Choose another place.",
  },
  fr_FR: {
    book_flight_not_for_points:
      "Seuls nos partenaires desservent {place}\u00a0: les points ne peuvent pas payer ce vol. Choisissez un autre lieu.",
  },
} satisfies TranslationTables;
