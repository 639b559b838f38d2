import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import type { BookingErrorInfo } from "#/travel/failures/classify_error";

export const confirmSeatReplacement = (): Promise<boolean | undefined> =>
  ask({
    title: translate("booking_replace_seat_confirmation_popup_title"),
    message: translate("booking_replace_seat_confirmation_popup_desc"),
    yes: translate("booking_replace"),
    no: translate("booking_cancel"),
  });

export const confirmClearSelection = (): Promise<boolean | undefined> =>
  ask({
    title: translate("booking_clear_selection_title"),
    message: translate("booking_alert_prompt_clear_selection"),
    yes: translate("clear"),
    no: translate("booking_cancel"),
  });

export const showSeatUpdateError = ({
  title,
  description,
  correlationId,
}: BookingErrorInfo): Promise<unknown> =>
  ask({
    title: title ?? translate("booking_seat_selection_seat_update_error_title"),
    message: (
      <>
        {description}
        {correlationId && (
          <>
            <br />
            <small>({correlationId})</small>
          </>
        )}
      </>
    ),
    yes: translate("booking_okay_text"),
  });
