import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { BookingSeatSelectionCtrl } from "#/booking/seatmap/booking_seat_selection_ctrl";
import { SEAT_SELECTION } from "#/booking/seatmap/seat_selection_tracking";
import { ExtraServiceTerms } from "#/booking/shared/extras/extra_service_terms";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { CabinDeck } from "#/travel/cabin/cabin_deck";
import { DeckLegend } from "#/travel/cabin/deck_legend";
import { SeatSymbols } from "#/travel/cabin/seat_symbols";
import styles from "./flight_seats.module.css";
import { BookingPassengerStrip } from "./passenger_strip";
import { SeatDetailsSheet } from "./seat_details_sheet";

/** The travellers of a flight and its cabin, in which they choose. */
export const FlightSeats = observer(function FlightSeats({ seats }: { seats: BookingSeatMapState }) {
  const { trackTap } = useCtrl(BookingSeatSelectionCtrl);
  const openSeatDetailsSheet = async (seatNumber: string) => {
    const tapped = seats.seatToShow(seatNumber);
    if (!tapped) return;
    const isDecided = await showSheet<boolean>((close) => (
      <SeatDetailsSheet seats={seats} tapped={tapped} applySeatChoice={() => close(true)} />
    ));
    if (!isDecided) return;
    if (tapped.isChosen) seats.removeChosenSeat();
    else seats.chooseSeat(tapped.seat);
    // A report takes a slow phone some 30 ms.
    afterPicture(() => trackTap(tapped.isChosen ? "remove-seat" : "select-seat"));
  };

  return (
    <>
      <SeatSymbols facilities={seats.facilities} />
      <BookingPassengerStrip seats={seats} />
      <CabinDeck
        seats={seats}
        onSeatTap={(seatNumber) => void openSeatDetailsSheet(seatNumber)}
        end={
          <div className={styles.terms}>
            <ExtraServiceTerms category="SEAT" route={SEAT_SELECTION} />
          </div>
        }
      >
        <Aircraft seats={seats} />
      </CabinDeck>
    </>
  );
});

const Aircraft = observer(function Aircraft({ seats }: { seats: BookingSeatMapState }) {
  const { legendExpanded } = seats;
  const toggle = () => {
    seats.legendExpanded = !legendExpanded;
  };
  return (
    <div className={styles.aircraft}>
      <div className={styles.row}>
        <h2>{seats.aircraftName}</h2>
        <TapArea onTap={toggle}>
          <span className={styles.toggle}>
            <AppSvgIcon name="eye_slash" size={16} color="primary1.base" />
            {translate(
              legendExpanded ? "booking_seat_selection_hide_legend" : "booking_seat_selection_show_legend",
            )}
          </span>
        </TapArea>
      </div>
      {legendExpanded && <DeckLegend items={seats.legend} />}
    </div>
  );
});
