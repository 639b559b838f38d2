import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { BookingSeatSelectionCtrl } from "#/booking/seatmap/booking_seat_selection_ctrl";
import texts from "#/booking/shared/extras/total_built_in_texts";
import { useCtrl } from "#/toolkit/entry_context";
import { useSpoken } from "#/toolkit/spoken";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import styles from "./seat_total.module.css";

addBuiltInTexts(texts);

/** The price of the chosen seats. Those of a bundle have no price to show. */
export const SeatTotal = observer(function SeatTotal({ seats }: { seats: BookingSeatMapState }) {
  const { flights } = useCtrl(BookingSeatSelectionCtrl);
  const { original, payable = original } = seats.totals;
  const title = translate(flights.length > 1 ? "booking_total_this_flight" : "booking_total_price");
  const amount = seats.amountText(payable);
  useSpoken(`${title} ${amount}`);
  if (seats.seatsFromPack && !payable) return null;
  return (
    <p className={styles.total}>
      <span className={styles.title}>{title}</span>
      {payable !== original && <s className={styles.before}>{seats.amountText(original)}</s>}
      <span className={styles.amount}>{amount}</span>
    </p>
  );
});
