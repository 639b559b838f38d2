import { observer } from "mobx-react-lite";
import { useModifySearch } from "#/booking/faretools/search_change/load_modify_search";
import { BookingLoadingOverlayEntry } from "#/booking/shared/frame/booking_loading_overlay_entry";
import { BookingPageFrame } from "#/booking/shared/frame/booking_page_frame";
import { BookingPricePanelLayout } from "#/booking/shared/frame/booking_price_panel_layout";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { useCtrl, usePartId } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { useSeen } from "#/toolkit/use_seen";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { editSearch, openCart } from "./fare_actions";
import { FareFamilyList } from "./fare_family_list";
import { FarePriceBar } from "./fare_price_bar";
import { FareSelectionCtrl } from "./fare_selection_ctrl";
import styles from "./fare_selection_page.module.css";
import { boundTitle } from "./rules/bound_names";
import { FareSelectionHeader } from "./views/fare_selection_header";
import { buildSearchHeaderData } from "./views/search_header_data";

export const provide: Provide<"/booking_flight_fare_selection"> = (scope, { itineraryIndex }) =>
  scope.provide(FareSelectionCtrl, () => new FareSelectionCtrl(itineraryIndex));

/** The flights and fares of one bound. Each bound has a page of its own, above that of the one before. */
export default observer(function FareSelectionPage() {
  const fares = useCtrl(FareSelectionCtrl);
  return (
    <div className={styles.page}>
      <BookingPageFrame>
        <BookingPricePanelLayout
          panelController={fares.pricePanel}
          draggable={false}
          toolbar={<Header fares={fares} />}
          page={<FareFamilyList fares={fares} />}
          collapsedBar={<FarePriceBar fares={fares} />}
        />
        <CartLoading fares={fares} />
      </BookingPageFrame>
    </div>
  );
});

const CartLoading = observer(function CartLoading({ fares }: { fares: FareSelectionCtrl }) {
  if (!fares.isChangingCart) return null;
  return fares.loader ? <BookingLoadingOverlayEntry {...fares.loader} /> : <LoadingOverlay />;
});

const Header = observer(function Header({ fares }: { fares: FareSelectionCtrl }) {
  const { pageConfig, itineraryIndex, bookingState } = fares;
  const showsCart = pageConfig?.header?.attributes?.shoppingCartIcon?.shouldDisplay ?? false;
  const canEdit = useModifySearch(itineraryIndex === 0 ? pageConfig : undefined, fares.search);
  // Whoever goes on fills the cart: the next page comes before its icon here.
  const hasCart = useSeen(() => bookingState.selectedAirBounds.size > 0, { fromStart: true });
  return (
    <>
      <FareSelectionHeader
        headerData={buildSearchHeaderData(fares.search, itineraryIndex)}
        sessionLocale={sessionLocaleOf(bookingState)}
        showCartIcon={showsCart}
        onCart={showsCart && hasCart ? () => openCart(fares) : undefined}
        onEdit={canEdit ? () => editSearch(fares) : undefined}
        onBack={() => appNavigator.back()}
        onMenu={() => confirmLeaveBooking()}
      />
      {/* The heading that says so comes with the flights, and people hear the name before. */}
      <span id={usePartId()} hidden>
        {boundTitle(fares.search, itineraryIndex)}
      </span>
    </>
  );
});
