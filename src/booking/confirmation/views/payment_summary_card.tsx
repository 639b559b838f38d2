import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { extrasCost } from "#/booking/model/extras_cost";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./payment_summary_card.module.css";

/** What the trip costs; a tap tells what that is made of. */
export const PaymentSummaryCard = observer(function PaymentSummaryCard() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { cost, isOnHold, deadlineText: date } = page;
  const holdFee = isOnHold ? 0 : extrasCost({ services: page.shown.data?.services }).timeToThink;
  return (
    <button type="button" className={styles.card} onClick={() => page.openPriceSideSheet()}>
      <span className={styles.texts}>
        <span>
          {isOnHold && date
            ? translate("ttt_to_be_paid", { date })
            : translate("booking_confirmation_total_price")}
        </span>
        {cost?.totalBeforeDiscount !== undefined && <s>{formatTripAmount(cost, cost.totalBeforeDiscount)}</s>}
        <b>{formatTripAmount(cost)}</b>
        {holdFee > 0 && (
          <small>
            {translate("booking_confirmation_without_hold_fee", { fee: formatTripAmount(cost, holdFee) })}
          </small>
        )}
      </span>
      <AppSvgIcon name="receipt" color="primary1.base" />
    </button>
  );
});
