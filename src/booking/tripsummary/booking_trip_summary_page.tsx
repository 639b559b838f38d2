import { observer } from "mobx-react-lite";
import { BookingLoadingOverlayEntry } from "#/booking/shared/frame/booking_loading_overlay_entry";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { PaymentNotice } from "#/booking/shared/frame/payment_notice";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BookingTripSummaryCtrl } from "./booking_trip_summary_ctrl";
import styles from "./booking_trip_summary_page.module.css";
import { BookingTripSummaryBody } from "./views/booking_trip_summary_body";
import { TripSummaryPriceBar } from "./views/trip_summary_price_bar";
import { TripSummarySkeleton } from "./views/trip_summary_skeleton";

export const provide: Provide<"/booking_trip_summary_page"> = (scope) =>
  scope.provide(BookingTripSummaryCtrl, () => new BookingTripSummaryCtrl());

/** The trip summary: the whole trip, before people pay for it. */
export default observer(function BookingTripSummaryPage() {
  const summary = useCtrl(BookingTripSummaryCtrl);
  const { pageError } = summary;
  const title = translate("booking_trip_summary");
  return (
    <BookingPageFrame>
      <AppPage
        title={title}
        leading={summary.hideBackButton ? null : <ToolbarBackButton title={title} />}
        trailing={
          <ToolbarCloseButton label={ownText`close to ${title}`} onPress={() => summary.leaveBooking()} />
        }
        loading={summary.isLoading && <TripSummarySkeleton />}
        failure={
          pageError && {
            image: buildPngAssetImage("general-error", 200),
            title: pageError.title,
            message: pageError.description,
            reference: pageError.correlationId,
            buttonLabel: translate("booking_error_try_again"),
            onRetry: () => summary.initialise(),
          }
        }
        footer={
          <div className={styles.bar}>
            <TripSummaryPriceBar />
          </div>
        }
      >
        <PaymentNotice />
        <BookingTripSummaryBody />
      </AppPage>
      <Working />
    </BookingPageFrame>
  );
});

/** The sign that the page is at work. Meanwhile, nothing of it can be touched. */
const Working = observer(function Working() {
  const { work, loader } = useCtrl(BookingTripSummaryCtrl);
  if (!work.current) return null;
  return loader ? <BookingLoadingOverlayEntry {...loader} /> : <LoadingOverlay />;
});
