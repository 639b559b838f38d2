import type { TranslationTables } from "#/toolkit/built_in_translations";

/** The texts about the phone's settings, which no airline sends. */
export default {
  en_GB: {
    side_menu_settings_elsewhere:
      "Please change this in the settings of your phone, or in a browser beside the address.",
  },
  fr_FR: {
    side_menu_settings_elsewhere:
      "Modifiez ce choix dans les réglages de votre téléphone ou, dans un navigateur, à côté de l'adresse.",
  },
} satisfies TranslationTables;
