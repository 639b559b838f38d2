import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    member_change_unknown: "We don't know whether this worked. Please try again.",
    member_change_refused: "Your change hasn't been saved.",
    member_record_outdated: "This couldn't be brought up to date.",
    member_page_signed_out: "You're no longer signed in",
    member_page_signed_out_desc: "Sign in to go on here. What you've entered is still there then.",
  },
  fr_FR: {
    member_change_unknown: "Nous ne savons pas si cela a fonctionné. Veuillez réessayer.",
    member_change_refused: "Votre modification n'a pas été enregistrée.",
    member_record_outdated: "Ces informations n'ont pas pu être mises à jour.",
    member_page_signed_out: "Votre session est terminée",
    member_page_signed_out_desc:
      "Connectez-vous pour continuer ici. Vous retrouverez alors ce que vous avez saisi.",
  },
} satisfies TranslationTables;
