import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./confirmation_status.module.css";

/** Whether people will fly, and what they can do when that isn't certain yet. */
export const ConfirmationStatus = observer(function ConfirmationStatus() {
  const { failure, canPayRest } = useCtrl(BookingConfirmationCtrl);
  return (
    <>
      {failure ? <NotConfirmed /> : <ConfirmationStatusNotice />}
      {canPayRest && <ConfirmNowBox />}
    </>
  );
});

const ConfirmationStatusNotice = observer(function ConfirmationStatusNotice() {
  const { status, hasTickets, canPayRest } = useCtrl(BookingConfirmationCtrl);
  const isSettled = hasTickets || canPayRest;
  return (
    <div className={styles.box} data-kind={isSettled ? "settled" : "open"} role="status">
      {isSettled ? (
        <AppSvgIcon name="ci_check_circle" color="secondary2.light" />
      ) : (
        <AppSvgIcon name="circle-exclamation" color="semantic3.base" />
      )}
      <div className={styles.texts}>
        <h2>{status.title}</h2>
        <p>{status.message}</p>
      </div>
    </div>
  );
});

const NotConfirmed = observer(function NotConfirmed() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { description, correlationId } = page.failure ?? {};
  return (
    <div className={styles.box} data-kind="open" role="alert">
      <AppSvgIcon name="circle-exclamation" color="semantic3.base" />
      <div className={styles.texts}>
        <h2>{translate("booking_not_confirmed_title")}</h2>
        <p>{description}</p>
        {correlationId && <p>({correlationId})</p>}
        <AppButton label={translate("booking_error_try_again")} onPress={() => page.retryConfirmation()} />
      </div>
    </div>
  );
});

const ConfirmNowBox = observer(function ConfirmNowBox() {
  const page = useCtrl(BookingConfirmationCtrl);
  const date = page.deadlineText;
  return (
    <div className={styles.box} data-kind="hold">
      <AppSvgIcon name="icon_info" color="primary1.base" />
      <div className={styles.texts}>
        <h2>{translate("confirm_booking_now_title")}</h2>
        {date && (
          <LinkedText
            text={translate("confirm_booking_now_desc")}
            spans={[{ key: "date", text: date, style: { type: "b3" } }]}
            style={{ type: "b3bk" }}
          />
        )}
        <TapArea onTap={() => page.confirmHeldBookingNow()}>{translate("confirm_booking_now")}</TapArea>
      </div>
    </div>
  );
});
