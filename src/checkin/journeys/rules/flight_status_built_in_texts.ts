import type { TranslationTables } from "#/toolkit/built_in_translations";

/** Texts that no airline sends. */
export default {
  en_GB: {
    check_in_flight_status_scheduled: "scheduled",
    "check_in_flight_status_on-time": "on time",
    check_in_flight_status_rescheduled: "rescheduled",
    check_in_flight_status_delayed: "delayed",
    check_in_flight_status_departed: "departed",
    check_in_flight_status_cancelled: "cancelled",
    check_in_flight_status_cancelledwithreplacement: "cancelled, with another flight",
  },
  fr_FR: {
    check_in_flight_status_scheduled: "prévu",
    "check_in_flight_status_on-time": "à l'heure",
    check_in_flight_status_rescheduled: "nouvel horaire",
    check_in_flight_status_delayed: "retardé",
    check_in_flight_status_departed: "parti",
    check_in_flight_status_cancelled: "annulé",
    check_in_flight_status_cancelledwithreplacement: "annulé, avec un autre vol",
  },
} satisfies TranslationTables;
