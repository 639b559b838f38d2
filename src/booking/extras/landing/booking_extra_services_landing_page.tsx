import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { pageBanners } from "#/booking/config/banners";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import { ProgressReminderCard } from "#/booking/shared/cards/progress_reminder_card";
import { SignUpNotice } from "#/booking/shared/cards/sign_up_notice";
import { missingSeatText } from "#/booking/shared/extras/missing_seat_text";
import { BookingLoadingOverlayEntry } from "#/booking/shared/frame/booking_loading_overlay_entry";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { BookingPricePanelLayout } from "#/booking/shared/frame/booking_price_panel_layout";
import { TripSummaryPanel } from "#/booking/shared/price/trip_summary_panel";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { TapArea } from "#/design/base/buttons/tap_area";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useIdleFetch } from "#/toolkit/use_idle_fetch";
import { useSeen } from "#/toolkit/use_seen";
import { BookingExtraServicesLandingCtrl } from "./booking_extra_services_landing_ctrl";
import styles from "./booking_extra_services_landing_page.module.css";
import { LANDING, trackLandingAction } from "./landing_tracking";
import { BookNowPayLaterCard } from "./views/book_now_pay_later_card";
import { ExtraServiceTileList } from "./views/extra_service_tile_list";
import { ExtrasPriceBar } from "./views/extras_price_bar";

export const provide: Provide<"/booking_extra_services_landing_page"> = (scope) =>
  scope.provide(BookingExtraServicesLandingCtrl, () => new BookingExtraServicesLandingCtrl());

interface Props {
  previousRoute?: string | undefined;
}

/** The page of extras: what people can have for their trip beside its flights, what they have already, and the way on. */
export default observer(function BookingExtraServicesLandingPage({ previousRoute }: Props) {
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  const { pricePanel, booking, loadError } = landing;
  const areTilesShown = useSeen(() => landing.tiles.areLoaded);
  useIdleFetch(areTilesShown ? landing.fetchTilePages : undefined);
  const comesFromPassengers = previousRoute === "/booking_passengers_info";
  // The content stays the same element until the tiles are there, so that they come without a look at all around them.
  const content = useMemo(
    () => <Content comesFromPassengers={comesFromPassengers} areTilesShown={areTilesShown} />,
    [comesFromPassengers, areTilesShown],
  );
  return (
    <div className={styles.page}>
      <BookingPageFrame>
        <BookingPricePanelLayout
          panelController={pricePanel}
          draggable={areTilesShown && !loadError && landing.isTotalKnown}
          toolbar={HEADER}
          page={content}
          collapsedBar={!loadError && PRICE_BAR}
          details={
            areTilesShown && <TripSummaryPanel booking={booking} route={LANDING} cost={landing.cost} />
          }
        />
        {landing.isLeaving && <Leaving />}
      </BookingPageFrame>
    </div>
  );
});

const Header = observer(function Header() {
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  const title = translate("booking_extra_services");
  const hasCart = landing.tiles.pageConfig?.header?.attributes?.shoppingCartIcon?.shouldDisplay;
  return (
    <AppToolbar
      title={title}
      wideTrailing
      trailingArea={
        <div className={styles.actions}>
          {hasCart && (
            <TapArea
              label={ownText`go to ${translate("booking_trip_summary")}`}
              onTap={() => landing.openCartFromLanding()}
            >
              <AppSvgIcon name="basket" color="neutral1.base" />
            </TapArea>
          )}
          <ToolbarCloseButton label={ownText`close ${title}`} onPress={() => landing.closeLanding()} />
        </div>
      }
    />
  );
});

const HEADER = <Header />;
const PRICE_BAR = <ExtrasPriceBar />;

const Content = observer(function Content(content: {
  comesFromPassengers: boolean;
  /** Whether people see the tiles that a screen shows: the rest can follow. */
  areTilesShown: boolean;
}) {
  const { comesFromPassengers, areTilesShown } = content;
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  const { loadError } = landing;
  const { failure } = landing.work;
  const notice = useScrollToError(failure);
  if (loadError)
    return (
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        title={loadError.title}
        message={loadError.description}
        reference={loadError.correlationId}
        buttonLabel={translate("booking_error_try_again")}
        onRetry={() => landing.initialise()}
      />
    );
  return (
    <div className={styles.content}>
      {failure && (
        <div ref={notice} className={styles.error}>
          <NoticeBox
            type={NoticeType.error}
            title={failure.title}
            message={failure.description}
            code={failure.correlationId}
          />
        </div>
      )}
      <Alerts comesFromPassengers={comesFromPassengers} />
      <Banners position="top" />
      <ExtraServiceTileList
        isLoaded={landing.tiles.areLoaded}
        isBusy={landing.isBusy}
        sections={areTilesShown ? landing.tiles.sections : landing.tiles.firstSections}
        isFirstPicture={!areTilesShown}
        missingSeat={missingSeatText(landing.booking.orderDetails?.data)}
        onTileTap={(card) => landing.onLandingTileTap(card)}
        onTileDelete={(category) => landing.confirmRemoveService(category)}
      />
      {areTilesShown && (
        <>
          {landing.hold && <BookNowPayLaterCard hold={landing.hold} />}
          <Banners position="bottom" />
        </>
      )}
    </div>
  );
});

const Banners = observer(function Banners({ position }: { position: "top" | "bottom" }) {
  const { pageConfig, topBanners } = useCtrl(BookingExtraServicesLandingCtrl).tiles;
  return (
    <PlaceholderContentRow
      banners={position === "top" ? topBanners : pageBanners(pageConfig?.placeholderContent, position)}
      position={position}
      onTap={({ placeholderId }) => trackLandingAction(`Banner ${placeholderId}`)}
    />
  );
});

/** The notices of what has happened to people's wishes. Each goes by itself. */
const Alerts = observer(function Alerts({ comesFromPassengers }: { comesFromPassengers: boolean }) {
  const landing = useCtrl(BookingExtraServicesLandingCtrl);
  return (
    <div role="status" className={styles.alerts}>
      {landing.tiles.areLoaded && landing.haveMealsGone && (
        <ProgressReminderCard
          leading={<AppSvgIcon name="circle-exclamation" />}
          text={translate("special_dietary_option_unavailable_title")}
          onTimeUp={() => {
            landing.haveMealsGone = false;
          }}
        />
      )}
      {comesFromPassengers && landing.tiles.areLoaded && landing.alertVisible && (
        <SignUpNotice
          booking={landing.booking}
          onGone={() => {
            landing.alertVisible = false;
          }}
        />
      )}
    </div>
  );
});

/** The loading screen before the next page. While that is prepared, nothing of this one can be touched. */
const Leaving = observer(function Leaving() {
  const { loader } = useCtrl(BookingExtraServicesLandingCtrl);
  return loader ? <BookingLoadingOverlayEntry {...loader} /> : <LoadingOverlay />;
});
