import { shareRun } from "#/core/http/shared_run";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { restartBookingAtFareSelection } from "./exit_booking";

// What ends a booking before it is paid. Each is told once for all calls that fail together, and leads back to the fares.

export const showSessionExpiredDialog = shareRun(async () => {
  const startsAgain = await ask({
    title: translate("booking_session_expired"),
    message: translate("booking_session_expired_description"),
    yes: translate("booking_session_expired_start_new_booking"),
    mustBeAnswered: true,
  });
  if (startsAgain) restartBookingAtFareSelection({ inNewSession: true });
});

/** The airline doesn't hold the order any more. Whoever doesn't believe that can try again. */
export const showOrderGoneDialog = shareRun(async () => {
  const startsAgain = await ask({
    title: translate("booking_order_gone"),
    message: translate("booking_order_gone_desc"),
    yes: translate("booking_order_gone_yes"),
    no: translate("booking_cancel"),
  });
  if (startsAgain) restartBookingAtFareSelection({ inNewSession: true });
});
