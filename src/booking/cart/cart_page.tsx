import { observer } from "mobx-react-lite";
import { BookingLoadingOverlayEntry } from "#/booking/shared/frame/booking_loading_overlay_entry";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { BookingPricePanelLayout } from "#/booking/shared/frame/booking_price_panel_layout";
import { TripSummaryPanel } from "#/booking/shared/price/trip_summary_panel";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { CartCtrl } from "./cart_ctrl";
import styles from "./cart_page.module.css";
import { CART } from "./cart_ways";
import { CartContent } from "./views/cart_content";
import { CartPriceBar } from "./views/cart_price_bar";

export const provide: Provide<"/cart_page"> = (scope, { itineraryIndex }) =>
  scope.provide(CartCtrl, () => new CartCtrl(itineraryIndex));

/** The cart: what people have booked so far, and the way on to the next thing that is missing. */
export default observer(function CartPage() {
  const cart = useCtrl(CartCtrl);
  const { booking, isLoading } = cart;
  const isFirstPicture = useFirstPicture(isLoading);
  const title = translate("booking_cart");
  return (
    <div className={styles.page}>
      <BookingPageFrame>
        <BookingPricePanelLayout
          panelController={cart.pricePanel}
          draggable={!isLoading}
          toolbar={
            <AppToolbar
              title={title}
              leading={<ToolbarBackButton title={title} />}
              trailing={
                <ToolbarCloseButton label={ownText`close ${title}`} onPress={() => cart.leaveBooking()} />
              }
            />
          }
          page={<Content />}
          collapsedBar={!isLoading && <CartPriceBar />}
          details={
            // The cost changes with each answer that comes while the page loads.
            !isLoading && !isFirstPicture && cart.cost && <TripSummaryPanel booking={booking} route={CART} />
          }
        />
        <Working />
      </BookingPageFrame>
    </div>
  );
});

const Content = observer(function Content() {
  const cart = useCtrl(CartCtrl);
  const { loadError, isLoading } = cart;
  if (loadError) {
    const { title, description, correlationId } = loadError;
    return (
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        title={title}
        message={description}
        reference={correlationId}
        buttonLabel={translate("booking_error_try_again")}
        onRetry={() => cart.load()}
      />
    );
  }
  if (!isLoading) return <CartContent />;
  return (
    <div className={styles.waiting} aria-busy>
      <LoadingAnimationView size={60} />
    </div>
  );
});

/** The sign that the cart is at work. Meanwhile, nothing of the page can be touched. */
const Working = observer(function Working() {
  const { work, loader } = useCtrl(CartCtrl);
  if (!work.current) return null;
  return loader ? <BookingLoadingOverlayEntry {...loader} /> : <LoadingOverlay />;
});
