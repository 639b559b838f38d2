import { observer } from "mobx-react-lite";
import { trackButtonTap } from "#/analytics/tracking";
import { orderPayments } from "#/booking/engine/order_payments";
import { restartBookingAtFareSelection } from "#/booking/shared/errors/exit_booking";
import { PaymentNotice } from "#/booking/shared/frame/payment_notice";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import type { ArgumentsOf, Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { ExitBookingErrorCtrl } from "./exit_booking_error_ctrl";
import styles from "./exit_booking_error_page.module.css";

const ROUTE = "/exit_booking_error_page";

type Props = ArgumentsOf<typeof ROUTE>;

export const provide: Provide<typeof ROUTE> = (scope, page) =>
  scope.provide(ExitBookingErrorCtrl, () => new ExitBookingErrorCtrl(page));

/** The page that says why a booking can't go on in the app, and where else people can go. */
export default observer(function ExitBookingErrorPage(page: Props) {
  const exit = useCtrl(ExitBookingErrorCtrl);
  const notice = useScrollToError(exit.error);
  const { errorTitle, errorDesc, correlationId } = page;
  // In doubt about a payment, the way to the web is missing: it would sell the same trip once more.
  const webRequest = orderPayments.hasDoubt ? undefined : page.bookingRefxRedirectorReq;
  const second = { ...secondWayOut(page, exit), width: "100%", padding: "15px" } as const;
  const close = () => {
    trackButtonTap("Close Booking Error Page", ROUTE, { siteSection: page.siteSection });
    exit.leave();
  };
  return (
    <AppPage title={page.pageTitle} leading={null} trailing={<ToolbarCloseButton onPress={close} />}>
      <div className={styles.content}>
        <div className={styles.payment}>
          <PaymentNotice />
        </div>
        {exit.error && (
          <div ref={notice} className={styles.notice}>
            <NoticeBox type={NoticeType.error} message={exit.error.description} />
          </div>
        )}
        <div className={styles.picture}>{buildPngAssetImage("general-error", 200)}</div>
        <div role="alert" className={styles.texts}>
          {errorTitle && <h2 className={styles.title}>{errorTitle}</h2>}
          <p>{errorDesc}</p>
          {correlationId && <p className={styles.reference}>({correlationId})</p>}
        </div>
        <div className={styles.buttons}>
          {webRequest && (
            <AppButton
              label={translate("booking_error_continue")}
              width="100%"
              padding="15px"
              onPress={() => exit.continueInWeb(webRequest)}
            />
          )}
          {webRequest ? <AppSecondaryButton {...second} /> : <AppButton {...second} />}
        </div>
      </div>
    </AppPage>
  );
});

/** The second button of the page. Flights can only be chosen anew where some were found before. */
function secondWayOut(
  { isInitialisationIncomplete, isFromFareSelection }: Props,
  exit: ExitBookingErrorCtrl,
) {
  if (!(isInitialisationIncomplete ?? isFromFareSelection)) {
    return {
      label: translate("booking_error_back_to_search"),
      onPress: restartBookingAtFareSelection,
    };
  }
  return {
    label: translate(isFromFareSelection ? "booking_error_try_again" : "booking_error_exit_booking"),
    onPress: () => exit.leave(),
  };
}
