import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_pax_info_late_change_title: "Please check who is travelling",
    booking_pax_info_late_change_desc: "Your last change has been saved after all: @name.",
    booking_pax_info_missing_details: "Details missing: @name",
    booking_pax_info_missing_contacts: "Still missing: your contact details",
    booking_pax_info_missing_emergency_contact: "Please complete the emergency contact, or clear it",
    booking_pax_info_pax_details_status_in_doubt: "Not confirmed",
  },
  fr_FR: {
    booking_pax_info_late_change_title: "Vérifiez qui voyage",
    booking_pax_info_late_change_desc: "Votre dernière modification a bien été enregistrée\u00a0: @name.",
    booking_pax_info_missing_details: "À compléter\u00a0: @name",
    booking_pax_info_missing_contacts: "Il manque encore vos coordonnées",
    booking_pax_info_missing_emergency_contact: "Complétez le contact d'urgence ou effacez-le",
    booking_pax_info_pax_details_status_in_doubt: "À confirmer",
  },
} satisfies TranslationTables;
