import type { TranslationTables } from "#/toolkit/built_in_translations";

/**
 * Texts of the app's own. The airline knows nothing yet of what has just been sent, and has no words for a time with one end or
 * a number that it leaves out.
 */
export default {
  en_GB: {
    nominee_terms: "Read the terms {here}.",
    nominee_valid_from: "Valid from {startDate}",
    nominee_valid_until: "Valid until {endDate}",
    nominee_pool_status_sending: "Your application is being sent",
    add_nominee_on_another_card: "This member is on another card already.",
    add_nominee_submitted_already: "You have submitted this member already. The airline is looking at it.",
    add_nominee_leave_unsubmitted: "Leave without submitting your nominees?",
    add_nominee_is_yours: "This member is one of your nominees already.",
    add_nominee_is_yours_add_to_pool:
      "This member is one of your nominees already. You can add them to your pool from their card among your nominees.",
    add_to_pool_points_confirmation: "your confirmation",
    add_to_pool_points_unanswered:
      "We don't know whether your application has arrived. The nominee's card shows it once the airline has accepted it.",
  },
  fr_FR: {
    nominee_terms: "Lisez les conditions {here}.",
    nominee_valid_from: "Valable à partir du {startDate}",
    nominee_valid_until: "Valable jusqu'au {endDate}",
    nominee_pool_status_sending: "Votre demande est en cours d'envoi",
    add_nominee_on_another_card: "Ce membre figure déjà sur une autre fiche.",
    add_nominee_submitted_already: "Vous avez déjà proposé ce membre. La compagnie examine votre demande.",
    add_nominee_leave_unsubmitted: "Quitter sans envoyer vos bénéficiaires\u00a0?",
    add_nominee_is_yours: "Ce membre est déjà l'un de vos bénéficiaires.",
    add_nominee_is_yours_add_to_pool:
      "Ce membre est déjà l'un de vos bénéficiaires. Vous pouvez l'ajouter à votre cagnotte depuis sa fiche, parmi vos bénéficiaires.",
    add_to_pool_points_confirmation: "votre confirmation",
    add_to_pool_points_unanswered:
      "Nous ne savons pas si votre demande est arrivée. La fiche du bénéficiaire l'indiquera dès que la compagnie l'aura acceptée.",
  },
} satisfies TranslationTables;
