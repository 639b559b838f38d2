import { shareRun } from "#/core/http/shared_run";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { restartBookingAtFareSelection } from "./exit_booking";

/** Tells people that their session has ended, once for all calls that fail together, and leads them back to the fares. */
export const showSessionExpiredDialog = shareRun(async () => {
  const startsAgain = await ask({
    title: translate("booking_session_expired"),
    message: translate("booking_session_expired_description"),
    yes: translate("booking_session_expired_start_new_booking"),
    mustBeAnswered: true,
  });
  if (startsAgain) restartBookingAtFareSelection({ inNewSession: true });
});
