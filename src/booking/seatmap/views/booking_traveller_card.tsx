import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import type { BookingSeatTravellerEntry } from "#/booking/seatmap/rules/seat_flights";
import { capitalizeEachWord } from "#/design/base/texts/capital_letters";
import { translate } from "#/toolkit/translations";
import { SitterCard } from "#/travel/cabin/sitter_card";

interface Props {
  seats: BookingSeatMapState;
  traveller: BookingSeatTravellerEntry;
}

export const BookingTravellerCard = observer(function BookingTravellerCard({ seats, traveller }: Props) {
  return (
    <SitterCard
      name={nameWithInfant(traveller)}
      seatNumber={seats.chosenSeats.get(traveller.id)?.seatNumber}
      details={kindOf(seats, traveller)}
    />
  );
});

function kindOf(seats: BookingSeatMapState, { id }: BookingSeatTravellerEntry): string {
  const seat = seats.chosenSeats.get(id);
  if (!seat) return translate("booking_seat_selection_no_seat_selected");
  if (seat.selectedPackServiceId) return translate("booking_seat_price_included_in_bundle");
  return seats.chosenSeatKindLabel(seat);
}

/** "Ada Marsh (with infant Tom Marsh)" */
function nameWithInfant({ traveller, infant }: BookingSeatTravellerEntry): string {
  const nameOf = ({ name }: typeof traveller) => [name?.firstName, name?.lastName].filter(Boolean).join(" ");
  const carried = infant && ` (${translate("check_in_seat_selection_with_infant")} ${nameOf(infant)})`;
  return capitalizeEachWord(`${nameOf(traveller)}${carried ?? ""}`);
}
