import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_flight_status_scheduled: "Scheduled",
    "check_in_flight_status_on-time": "On time",
    check_in_flight_status_rescheduled: "Rescheduled",
    check_in_flight_status_delayed: "Delayed",
    check_in_flight_status_departed: "Departed",
    check_in_flight_status_cancelled: "Cancelled",
    check_in_flight_status_cancelledwithreplacement: "Cancelled, with another flight",
  },
  fr_FR: {
    check_in_flight_status_scheduled: "Prévu",
    "check_in_flight_status_on-time": "À l'heure",
    check_in_flight_status_rescheduled: "Nouvel horaire",
    check_in_flight_status_delayed: "Retardé",
    check_in_flight_status_departed: "Parti",
    check_in_flight_status_cancelled: "Annulé",
    check_in_flight_status_cancelledwithreplacement: "Annulé, avec un autre vol",
  },
} satisfies TranslationTables;
