import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    zq_voucher_revamp_no_camera:
      "The camera can't be used. Allow it in the settings of your phone, then try again.",
  },
  fr_FR: {
    zq_voucher_revamp_no_camera:
      "L'appareil photo est indisponible. Autorisez-le dans les réglages, puis réessayez.",
  },
} satisfies TranslationTables;
