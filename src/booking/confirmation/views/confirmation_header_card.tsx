import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { reservationText, tripText } from "#/booking/confirmation/rules/trip_texts";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppImage } from "#/design/base/pictures/app_image";
import { MarkdownText } from "#/design/base/texts/markdown_text";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./confirmation_header_card.module.css";

const PICTURE = `${settings.hosts.site}/content/dam/zq/dsp/general/header/mobile_{0}.jpg`;

/** The card at the top: for whom, where to and when, and by which reference everybody finds the booking. */
export const ConfirmationHeaderCard = observer(function ConfirmationHeaderCard() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { shown, trip, booking, order, config } = page;
  const destination = trip.bounds[0]?.destinationLocationCode;
  return (
    <div className={styles.card}>
      <span className={styles.picture}>
        {destination && (
          <AppImage source={fillPath(PICTURE, destination)} width="100%" height="100%" fit="cover" />
        )}
      </span>
      <p className={styles.name}>{reservationText(shown)}</p>
      <p>{tripText(trip, booking)}</p>
      <MarkdownText
        text={translate("booking_confirmation_booking_reference", { bookingReference: order.orderId ?? "" })}
      />
      {config?.shareItineraryFeature?.isEnabled && (
        <AppSecondaryButton
          label={translate("booking_confirmation_share_itinerary")}
          labelStyle={{ type: "b3", color: "neutral1.base" }}
          fillColor="primary1.base"
          onPress={() => page.shareItinerary()}
        />
      )}
    </div>
  );
});
