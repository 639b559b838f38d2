import { observer } from "mobx-react-lite";
import { BookingSeatSelectionCtrl } from "#/booking/seatmap/booking_seat_selection_ctrl";
import { SEAT_SELECTION } from "#/booking/seatmap/seat_selection_tracking";
import { ExtraServiceTerms } from "#/booking/shared/extras/extra_service_terms";
import { AppButton } from "#/design/base/buttons/app_button";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./seat_flight_bottom_bar.module.css";
import { SeatTotal } from "./seat_total";

/** The bar with the price of the seats, their terms, and the way on. */
export const SeatFlightBottomBar = observer(function SeatFlightBottomBar() {
  const selection = useCtrl(BookingSeatSelectionCtrl);
  const { content, isLastFlight } = selection;
  const lastLabel = content.kind === "notice" ? "continue" : "check_in_lounge_access_confirm";
  const label = translate(isLastFlight ? lastLabel : "check_in_lounge_access_next");
  const goOn = () => {
    selection.trackTap(label);
    return selection.continueFromFlight();
  };
  return (
    <div className={styles.bar}>
      {content.kind === "ready" && (
        <div className={styles.total}>
          <SeatTotal seats={content.seats} />
        </div>
      )}
      {/* A new button for each flight: a second quick tap isn't meant for the next one. */}
      <div key={selection.flightInSight} className={styles.button}>
        <AppButton label={label} width="100%" onPress={content.kind === "loading" ? undefined : goOn} />
      </div>
      {content.kind === "ready" && (
        <div className={styles.terms}>
          <ExtraServiceTerms category="SEAT" route={SEAT_SELECTION} />
        </div>
      )}
    </div>
  );
});
