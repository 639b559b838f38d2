import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { BookingSeatSelectionCtrl } from "#/booking/seatmap/booking_seat_selection_ctrl";
import { confirmClearSelection } from "#/booking/seatmap/seat_questions";
import { useCtrl } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { SitterListSheet } from "#/travel/cabin/sitter_list_sheet";
import { SitterStrip } from "#/travel/cabin/sitter_strip";
import { BookingTravellerCard } from "./booking_traveller_card";
import { SeatTotal } from "./seat_total";

export const BookingPassengerStrip = observer(function BookingPassengerStrip({
  seats,
}: {
  seats: BookingSeatMapState;
}) {
  const { trackTap } = useCtrl(BookingSeatSelectionCtrl);
  const clear = async () => {
    if (!(await confirmClearSelection())) return;
    trackTap("clear");
    seats.clearAllChosenSeats();
  };
  const drawCard = (place: number) => {
    const sitter = seats.travellers[place];
    return sitter && <BookingTravellerCard seats={seats} sitter={sitter} />;
  };
  const showAll = () =>
    showSheet(() => (
      <SitterListSheet
        travellers={seats.travellers}
        drawCard={drawCard}
        footer={<SeatTotal seats={seats} />}
      />
    ));
  return (
    <SitterStrip
      seats={seats}
      drawCard={drawCard}
      action={
        seats.chosenSeats.size > 0 ? { label: translate("booking_clear_selection"), onTap: clear } : undefined
      }
      onExpand={showAll}
    />
  );
});
