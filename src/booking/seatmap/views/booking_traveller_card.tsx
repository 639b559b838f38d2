import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import type { BookingSeatTravellerEntry } from "#/booking/seatmap/rules/seat_flights";
import { capitalizeEachWord } from "#/design/base/texts/capital_letters";
import { translate } from "#/toolkit/translations";
import styles from "./booking_traveller_card.module.css";

interface Props {
  seats: BookingSeatMapState;
  traveller: BookingSeatTravellerEntry;
}

/** One of the people who need a seat, with the seat that they have. */
export const BookingTravellerCard = observer(function BookingTravellerCard({ seats, traveller }: Props) {
  const seat = seats.chosenSeats.get(traveller.id);
  return (
    <span className={styles.card}>
      <span className={styles.seat} data-chosen={Boolean(seat)}>
        {seat?.seatNumber ?? "--"}
      </span>
      <span className={styles.lines}>
        <span className={styles.name}>{nameWithInfant(traveller)}</span>
        <span className={styles.kind}>{kindOf(seats, traveller)}</span>
      </span>
    </span>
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
