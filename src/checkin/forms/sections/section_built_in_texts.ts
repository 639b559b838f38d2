import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    check_in_pax_info_card_unsaved: "To be saved",
  },
  fr_FR: {
    check_in_pax_info_card_unsaved: "À enregistrer",
  },
} satisfies TranslationTables;
