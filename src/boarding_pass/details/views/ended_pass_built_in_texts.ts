import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    boarding_pass_ended_title: "This boarding pass isn't valid any more",
    boarding_pass_ended_check_in_cancelled:
      "The check-in has been cancelled. Check in again to get a new boarding pass.",
    boarding_pass_ended_on_standby:
      "You're on standby now. Our staff at the gate will tell you whether you have a seat.",
    boarding_pass_ended_flight_cancelled:
      "The flight has been cancelled. In your booking you see what you can do now.",
    boarding_pass_ended_moved:
      "You're booked on another flight now. Your new boarding pass appears here once you're checked in for it.",
    boarding_pass_ended_withdrawn: "Please ask for a new one at our airport counter.",
  },
  fr_FR: {
    boarding_pass_ended_title: "Cette carte d'embarquement n'est plus valable",
    boarding_pass_ended_check_in_cancelled:
      "L'enregistrement a été annulé. Enregistrez-vous à nouveau pour obtenir une nouvelle carte d'embarquement.",
    boarding_pass_ended_on_standby:
      "Vous êtes maintenant en liste d'attente. Notre personnel à la porte vous dira si vous avez un siège.",
    boarding_pass_ended_flight_cancelled:
      "Le vol a été annulé. Dans votre réservation, vous voyez ce que vous pouvez faire.",
    boarding_pass_ended_moved:
      "Vous avez maintenant une place sur un autre vol. Votre nouvelle carte d'embarquement apparaîtra ici dès que l'enregistrement y sera fait.",
    boarding_pass_ended_withdrawn: "Veuillez en demander une nouvelle à notre comptoir à l'aéroport.",
  },
} satisfies TranslationTables;
