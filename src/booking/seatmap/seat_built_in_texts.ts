import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts about seats that no airline sends. */
export default {
  en_GB: { booking_seats_taken: "Just taken by somebody else: @seats. Choose again." },
  fr_FR: { booking_seats_taken: "Quelqu'un d'autre vient de prendre\u00a0: @seats. Choisissez à nouveau." },
} satisfies TranslationTables;
