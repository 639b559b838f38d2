import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import type { BookingSeatTravellerEntry } from "#/booking/seatmap/rules/seat_flights";
import { shortNameOf, sitterWithInfant } from "#/core/people_names";
import { translate } from "#/toolkit/translations";
import { SitterCard } from "#/travel/cabin/sitter_card";
import { numbered } from "#/travel/travellers/same_names";

interface Props {
  seats: BookingSeatMapState;
  sitter: BookingSeatTravellerEntry;
}

export const BookingTravellerCard = observer(function BookingTravellerCard({ seats, sitter }: Props) {
  const { id, traveller, number, infant } = sitter;
  return (
    <SitterCard
      name={sitterWithInfant(
        numbered(shortNameOf(traveller.name), number),
        infant && shortNameOf(infant.name),
      )}
      seatNumber={seats.chosenSeats.get(id)?.seatNumber}
      details={kindOf(seats, sitter)}
    />
  );
});

function kindOf(seats: BookingSeatMapState, { id }: BookingSeatTravellerEntry): string {
  const seat = seats.chosenSeats.get(id);
  if (!seat) return translate("booking_seat_selection_no_seat_selected");
  if (seat.selectedPackServiceId) return translate("booking_seat_price_included_in_bundle");
  return seats.kindLabel(seat);
}
