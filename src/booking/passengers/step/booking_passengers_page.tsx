import { observer } from "mobx-react-lite";
import { currentBookingState } from "#/booking/engine/current_booking";
import texts from "#/booking/fare/views/fare_built_in_texts";
import { BookingLoadingOverlayEntry } from "#/booking/shared/frame/booking_loading_overlay_entry";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { BookingPricePanelLayout } from "#/booking/shared/frame/booking_price_panel_layout";
import { TripSummaryPanel } from "#/booking/shared/price/trip_summary_panel";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { useAfterPicture, useFirstPicture } from "#/toolkit/use_first_picture";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { BookingPassengersCtrl } from "./booking_passengers_ctrl";
import styles from "./booking_passengers_page.module.css";
import { PassengerDetailsFormCtrl } from "./passenger_details_form_ctrl";
import { PASSENGER_STEP } from "./passenger_step_tracking";
import { PassengerFormArea } from "./views/passenger_form_area";
import { PassengerPriceBar } from "./views/passenger_price_bar";

addBuiltInTexts(texts);

export const provide: Provide<"/booking_passengers_info"> = (scope) => {
  scope.provide(BookingPassengersCtrl, () => new BookingPassengersCtrl());
  // The views of a page that is ready find its form without the step.
  scope.provide(PassengerDetailsFormCtrl, () => scope.find(BookingPassengersCtrl).form);
};

/**
 * The passenger step: people complete everybody who travels, say how they can be reached, and go on to the extras or to the
 * payment.
 */
export default observer(function BookingPassengersPage() {
  const { pricePanel, content } = useCtrl(BookingPassengersCtrl);
  const isFirstPicture = useFirstPicture(content);
  const isReady = content.kind === "ready";
  // People read who travels first. The bar comes up from below right after that.
  const hasBar = useAfterPicture(isReady) && isReady;
  return (
    <div className={styles.page}>
      <BookingPageFrame>
        <BookingPricePanelLayout
          panelController={pricePanel}
          draggable={isReady}
          toolbar={<Header />}
          page={<Content />}
          collapsedBar={hasBar && <PassengerPriceBar />}
          details={
            isReady &&
            !isFirstPicture && <TripSummaryPanel booking={currentBookingState()} route={PASSENGER_STEP} />
          }
        />
        <Leaving />
      </BookingPageFrame>
    </div>
  );
});

const Header = observer(function Header() {
  const { content } = useCtrl(BookingPassengersCtrl);
  const title = translate("booking_pax_info_title");
  const hasCart =
    content.kind === "ready" && content.form.config.header?.attributes?.shoppingCartIcon?.shouldDisplay;
  const openCart = () => void appNavigator.open("/cart_page");
  return (
    <AppToolbar
      title={title}
      wideTrailing
      leading={<ToolbarBackButton title={title} />}
      trailingArea={
        <div className={styles.actions}>
          {hasCart && (
            <TapArea label={translate("fare_header_cart")} onTap={openCart}>
              <AppSvgIcon name="basket" color="neutral1.base" />
            </TapArea>
          )}
          <ToolbarCloseButton onPress={() => confirmLeaveBooking()} />
        </div>
      }
    />
  );
});

const Content = observer(function Content() {
  const step = useCtrl(BookingPassengersCtrl);
  const { content } = step;
  if (content.kind === "ready") return <PassengerFormArea />;
  if (content.kind === "loading")
    return (
      <div className={styles.waiting} aria-busy>
        <LoadingAnimationView size={60} />
      </div>
    );
  const { title, description, correlationId } = content.error;
  return (
    <ErrorStateView
      image={buildPngAssetImage("general-error", 200)}
      title={title}
      message={description}
      reference={correlationId}
      buttonLabel={translate("booking_error_try_again")}
      onRetry={() => step.load()}
    />
  );
});

/** The loading screen before the next page. While the order is made, nothing of the page can be touched. */
const Leaving = observer(function Leaving() {
  const step = useCtrl(BookingPassengersCtrl);
  if (!step.chosenWay) return null;
  const { loader } = step;
  return loader ? <BookingLoadingOverlayEntry {...loader} /> : <LoadingOverlay />;
});
