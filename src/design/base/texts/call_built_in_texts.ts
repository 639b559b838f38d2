import type { TranslationTables } from "#/toolkit/built_in_translations";

/** What people read who can't call from this device. No airline sends it. */
export default {
  en_GB: {
    call_no_telephone: "This device can't make calls. Please dial {number} on a phone.",
  },
  fr_FR: {
    call_no_telephone: "Cet appareil ne peut pas téléphoner. Composez le {number} sur un téléphone.",
  },
} satisfies TranslationTables;
