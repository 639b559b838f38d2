import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./hold_payment_panel.module.css";

/** What is still to be paid of a booking on hold, until when, and the way to do it. */
export const HoldPaymentPanel = observer(function HoldPaymentPanel() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { cost, deadlineText: date } = page;
  const style = { type: "b2", color: "primary1.base" };
  return (
    <div className={styles.panel}>
      {date && (
        <div className={styles.message}>
          <AppSvgIcon name="icon_info" color="primary1.base" />
          <LinkedText
            text={translate("booking_bottom_sheet_price_time_to_think_message")}
            spans={[
              { key: "balance", text: formatTripAmount(cost), style },
              { key: "date", text: date, style },
            ]}
            style={{ type: "b2bk" }}
          />
        </div>
      )}
      <AppButton
        label={translate("confirm_booking_now")}
        labelStyle={{ type: "h6", color: "neutral1.base" }}
        width="100%"
        padding="15px"
        onPress={() => page.confirmHeldBookingNow()}
      />
    </div>
  );
});
