import { observer } from "mobx-react-lite";
import type { BookingTraveler } from "#/booking/model/traveler";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import type { BookingSeatTravellerEntry } from "#/booking/seatmap/rules/seat_flights";
import { translate } from "#/toolkit/translations";
import { SitterCard } from "#/travel/cabin/sitter_card";
import { nameWithInfant } from "#/travel/travellers/name_with_infant";

interface Props {
  seats: BookingSeatMapState;
  sitter: BookingSeatTravellerEntry;
}

export const BookingTravellerCard = observer(function BookingTravellerCard({ seats, sitter }: Props) {
  const { id, traveller, infant } = sitter;
  return (
    <SitterCard
      name={nameWithInfant(nameOf(traveller), infant && nameOf(infant))}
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

const nameOf = ({ name }: BookingTraveler): string =>
  [name?.firstName, name?.lastName].filter(Boolean).join(" ");
