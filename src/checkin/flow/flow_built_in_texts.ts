import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_acceptance_closed:
      "You can't check in here any more. Please go to our check-in desk at the airport.",
    check_in_acceptance_unsure_title: "We don't know yet whether you're checked in",
    check_in_pax_info_submit_again:
      'The connection to the airline broke off. Tap "Check in" to try again: we first look whether it has worked, so nobody is checked in twice.',
    check_in_pax_info_passes_follow:
      "The connection broke off after that. Your boarding passes come to this phone by themselves as soon as there is a connection.",
    check_in_pax_info_nothing_asked: "Your destination asks nothing of @name before you fly.",
    check_in_pax_info_still_unsaved: "Still to be saved: @section",
  },
  fr_FR: {
    check_in_acceptance_closed:
      "Vous ne pouvez plus vous enregistrer ici. Veuillez vous présenter à notre comptoir d'enregistrement à l'aéroport.",
    check_in_acceptance_unsure_title: "Nous ne savons pas encore si l'enregistrement est fait",
    check_in_pax_info_submit_again:
      "La connexion avec la compagnie s'est interrompue. Touchez «\u00a0S'enregistrer\u00a0» pour réessayer\u00a0: nous vérifions d'abord si cela a fonctionné, et personne n'est enregistré deux fois.",
    check_in_pax_info_passes_follow:
      "La connexion s'est interrompue ensuite. Vos cartes d'embarquement arriveront d'elles-mêmes sur ce téléphone dès qu'il y aura une connexion.",
    check_in_pax_info_nothing_asked: "Votre destination ne demande rien à @name avant le vol.",
    check_in_pax_info_still_unsaved: "Encore à enregistrer\u00a0: @section",
  },
} satisfies TranslationTables;
