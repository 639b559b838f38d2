import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    booking_pax_info_other_person_title: "Is @name somebody else?",
    booking_pax_info_other_person_desc:
      "The name is new, but the passport or frequent flyer card in this form was entered for @before.",
    booking_pax_info_other_person_yes: "Yes, clear the details",
    booking_pax_info_other_person_no: "No, keep them",
    booking_pax_info_short_name: "@error. The guide above says how to enter a shorter one.",
  },
  fr_FR: {
    booking_pax_info_other_person_title: "@name est une autre personne\u00a0?",
    booking_pax_info_other_person_desc:
      "Le nom est nouveau, mais le passeport ou la carte de fidélité de ce formulaire appartiennent à @before.",
    booking_pax_info_other_person_yes: "Oui, effacer les données",
    booking_pax_info_other_person_no: "Non, les garder",
    booking_pax_info_short_name: "@error. Le guide ci-dessus explique comment saisir un nom plus court.",
  },
} satisfies TranslationTables;
