import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_insurance_has_gone:
      "The travel insurance that you chose isn't offered any more. Your trip isn't insured.",
  },
  fr_FR: {
    booking_insurance_has_gone:
      "L'assurance voyage que vous aviez choisie n'est plus proposée. Votre voyage n'est pas assuré.",
  },
} satisfies TranslationTables;
