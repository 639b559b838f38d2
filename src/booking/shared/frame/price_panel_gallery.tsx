import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { FareSelectionPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { TripSummaryPanel } from "#/booking/shared/price/trip_summary_panel";
import { reportFailure } from "#/core/http/api_error";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import { BookingLoadingOverlayEntry } from "./booking_loading_overlay_entry";
import { BookingPageFrame } from "./booking_page_frame";
import { BookingPricePanelLayout } from "./booking_price_panel_layout";
import styles from "./price_panel_gallery.module.css";

const airports = ["Kelvara (QVZ)", "London Heathrow (LHR)", "Tokyo Haneda (HND)", "Lisbon (LIS)"];

/** A page of a booking, with all that its price bar can tell at once. */
export default observer(function PricePanelGallery() {
  const [controller] = useState(() => new SlidingPanelController());
  const [isLong, setLong] = useState(true);
  const [isLoading, setLoading] = useState(false);
  const [booking, setBooking] = useState<BookingStateDataProvider>();
  const [taps, setTaps] = useState(0);
  const more = {
    isMixedCabin: true,
    discountCode: "SAVE20",
    subtitle: "GBP 1,310.60",
    differentAirports: { arrival: "Kelvara City (QVC)", departure: "Kelvara (QVZ)" },
    timeToThink: { balance: "GBP 1,200.00", date: new Date(2027, 2, 7, 18, 0) },
  };
  useEffect(() => {
    startBookingWithCart().then(setBooking, reportFailure);
  }, []);
  const load = () => {
    setLoading(true);
    setTimeout(() => setLoading(false), 1500);
  };
  return (
    <div className={styles.screen}>
      <BookingPageFrame>
        <BookingPricePanelLayout
          panelController={controller}
          draggable
          toolbar={<AppToolbar title="Choose your flight" />}
          page={
            <div className={styles.page}>
              <output>Taps: {taps}</output>
              <AppSecondaryButton label="More or less to tell" onPress={() => setLong(!isLong)} />
              <AppSecondaryButton label="On to the next page" onPress={load} />
              {[...airports, ...airports, ...airports].map((airport, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
                <p key={place}>{airport}</p>
              ))}
              <p>The last line</p>
            </div>
          }
          collapsedBar={
            <BookingPriceBar
              texts={FareSelectionPriceBarTexts}
              priceText="GBP 1,248.60"
              action={{ label: "Confirm", onPress: () => setTaps(taps + 1) }}
              otherAction={isLong ? undefined : { label: "Review and pay", onPress: load }}
              isBusy={isLoading}
              {...(isLong && more)}
            />
          }
          details={booking && <TripSummaryPanel booking={booking} route="/gallery" />}
        />
      </BookingPageFrame>
      {isLoading && (
        <BookingLoadingOverlayEntry
          title="Your flights are on their way"
          description="We're putting them into your cart."
          image=""
        />
      )}
    </div>
  );
});
