import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    boarding_pass_list_empty_elsewhere:
      "If you have checked in elsewhere, are on standby, or your pass is gone, you find your booking under “{checkIn}”.",
    boarding_pass_list_on_their_way_title: "Your boarding passes are on their way",
    boarding_pass_list_on_their_way_subtitle:
      "They appear here by themselves, as soon as this phone has a connection.",
    boarding_pass_list_not_kept_title: "This phone can't keep your boarding passes",
    boarding_pass_list_not_kept_subtitle:
      "It may be full. They're gone once you close the app, and can't be shown without a connection. Take a screenshot of each code or download the PDF. If you make room, we'll try again.",
  },
  fr_FR: {
    boarding_pass_list_empty_elsewhere:
      "Si vous avez fait l'enregistrement ailleurs, si vous êtes en liste d'attente ou si votre carte a disparu, vous trouvez votre réservation sous « {checkIn} ».",
    boarding_pass_list_on_their_way_title: "Vos cartes d'embarquement arrivent",
    boarding_pass_list_on_their_way_subtitle:
      "Elles apparaîtront ici d'elles-mêmes, dès que ce téléphone aura une connexion.",
    boarding_pass_list_not_kept_title: "Ce téléphone ne peut pas garder vos cartes d'embarquement",
    boarding_pass_list_not_kept_subtitle:
      "Il est peut-être plein. Elles disparaîtront à la fermeture de l'application et ne s'afficheront pas sans connexion. Faites une capture d'écran de chaque code ou téléchargez le PDF. Si vous libérez de la place, nous réessaierons.",
  },
} satisfies TranslationTables;
